/** One row of a region's list of zones. The lists are sorted by id. */
export type ZoneTuple = readonly [id: string, country: string, englishCity: string, arabicCity: string]
