import type { EInvoicingProfile, TaxProfile } from '../country-pack'

/** Stands where a value came without its citation: check it against the law before relying on it. */
export const UNCITED = 'No citation is kept with this value.'

export const NO_TAX: TaxProfile = {
  system: 'none',
  localName: 'Tax',
  rates: [{ key: 'zero', labelKey: 'tax.rate.zero', percent: 0, isDefault: true }],
  taxIdLabel: 'Tax ID',
  filingFrequency: 'annual',
  reverseCharge: false,
  withholdingTax: false,
}

export const NO_EINVOICING: EInvoicingProfile = {
  required: false,
  qrCode: false,
  arabicRequired: false,
  digitalSignature: false,
}

/** A value-added tax; `extras` replaces whatever a country does differently. */
export function vat(
  percent: number,
  localName: string,
  taxIdLabel: string,
  extras: Partial<TaxProfile> = {},
): TaxProfile {
  return {
    system: 'vat',
    localName,
    taxIdLabel,
    filingFrequency: 'quarterly',
    reverseCharge: true,
    withholdingTax: false,
    rates: [
      { key: 'standard', labelKey: 'tax.rate.standard', percent, isDefault: true },
      { key: 'zero', labelKey: 'tax.rate.zero', percent: 0 },
      { key: 'exempt', labelKey: 'tax.rate.exempt', percent: 0 },
    ],
    ...extras,
  }
}
