import type { Ticket, TicketReply } from '@common/backend/support'

/** Can both sides still write? */
export const isOpen = ({ status }: Pick<Ticket, 'status'>): boolean => status !== 0

/** Has the member written it himself? */
export const isOwn = ({ adminId }: Pick<TicketReply, 'adminId'>): boolean => !Number(adminId)
