/*
 * Reads who wrote a reply, and whether a ticket is open.
 */
import type { Ticket, TicketReply } from '@common/backend/support'

export const isOpen = ({ status }: Pick<Ticket, 'status'>): boolean => status !== 0

/**
 * `Number` is needed because the string '0' is truthy.
 */
export const isFromUser = ({ adminId }: Pick<TicketReply, 'adminId'>): boolean => !Number(adminId)
