namespace FleetEngine;

/// <summary>What callers hear of a failed transfer.</summary>
internal static class WebErrors
{
    public static WebResult Kind(Exception error) =>
        error is ProcessingException ? WebResult.ProcessingError : WebResult.ConnectionError;

    public static string Text(Exception error) => error switch
    {
        HttpRequestException { HttpRequestError: HttpRequestError.ConnectionError or HttpRequestError.NameResolutionError } =>
            WebRequest.NoConnection,
        HttpRequestException { HttpRequestError: HttpRequestError.SecureConnectionError } =>
            "The host's certificate was not accepted",
        OperationCanceledException => "Request aborted",
        _ => error.Message,
    };
}
