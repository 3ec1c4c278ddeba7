/** "cust-subs-profile" is the page "CustSubsProfilePage". */
export const pageName = (route: string): string =>
  route.replace(/(?:^\/?|-)([a-z0-9])/g, (_, letter: string) => letter.toUpperCase()) + 'Page';
