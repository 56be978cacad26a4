/** How a region's list writes a zone down. The lists are in the order of the ids. */
export type ZoneTuple = readonly [id: string, country: string, englishCity: string, arabicCity: string]
