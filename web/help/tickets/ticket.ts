import type { Ticket, TicketReply } from '@common/backend/support'

/** Returns whether the ticket accepts replies. */
export const isOpen = ({ status }: Pick<Ticket, 'status'>): boolean => status !== 0

/** Returns whether the user has written the reply, and not the staff. */
export const isFromUser = ({ adminId }: Pick<TicketReply, 'adminId'>): boolean => !Number(adminId)
