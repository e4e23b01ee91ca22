import type { HttpParameterCodec } from '@angular/common/http';

/** Unlike the framework's own codec it also encodes commas, colons and plus signs. */
export class ApiParameterCodec implements HttpParameterCodec {
  readonly encodeKey = encodeURIComponent;
  readonly encodeValue = encodeURIComponent;
  readonly decodeKey = decodeURIComponent;
  readonly decodeValue = decodeURIComponent;
}
