/*
 * Holds the return codes that WqApi compares answers with, and puts them into words for its log.
 */
namespace engine.core.social.wrappers.wq;

/// <summary>How the portal says what became of a request.</summary>
public static class ReturnCode
{
    public const int UNKNOWN = 0;
    public const int PAYMENT_REQUEST_SENT = 1;
    public const int SUCCESS = 200;
    public const int BAD_REQUEST = 400;
    public const int UNAUTHORIZED = 401;
    public const int FORBIDDEN = 403;
    public const int NOT_FOUND = 404;
    public const int INTERNAL_ERROR = 500;
    public const int NOT_IMPLEMENTED = 501;
    public const int SERVICE_UNAVAILABLE = 503;
    /// <summary>
    /// Has a case of its own in handlePaymentResponse, so a player who changed his mind isn't told
    /// that the payment failed.
    /// </summary>
    public const int PAYMENT_CANCELED = 600;

    /// <summary>
    /// 503 gives "Service Unavailable"; UNKNOWN and any code not listed fall through to "Unknown
    /// Error".
    /// </summary>
    public static string getMessage(int code) => code switch
    {
        PAYMENT_REQUEST_SENT => "Payment Request Sent",
        SUCCESS => "OK",
        BAD_REQUEST => "Bad Request",
        UNAUTHORIZED => "Unauthorized",
        FORBIDDEN => "Forbidden",
        NOT_FOUND => "Not Found",
        INTERNAL_ERROR => "Internal Server Error",
        NOT_IMPLEMENTED => "Not Implemented",
        SERVICE_UNAVAILABLE => "Service Unavailable",
        PAYMENT_CANCELED => "User Canceled",
        _ => "Unknown Error",
    };
}
