/** Stands for the XPS token of a team account. The back end never stores it. */
export const XPS_TOKEN_MASK = '***';
