/*
 * Turns the exception that ended a transfer into a result and a text, which WebTransfer.RunAsync
 * stores together.
 */
namespace FleetEngine;

/// <summary>Converts exceptions to the results and messages of <see cref="WebRequest"/>.</summary>
internal static class WebErrors
{
    /// <summary>
    /// Only a failure to save counts as a processing error; anything else, even a malformed URL or
    /// a missing local file, becomes ConnectionError.
    /// </summary>
    public static WebResult GetResult(Exception error) =>
        error is ProcessingException ? WebResult.ProcessingError : WebResult.ConnectionError;

    public static string GetMessage(Exception error) => error switch
    {
        HttpRequestException http => http.HttpRequestError switch
        {
            HttpRequestError.ConnectionError or HttpRequestError.NameResolutionError => WebRequest.NoConnectionError,
            HttpRequestError.SecureConnectionError => "The host's certificate was not accepted",
            _ => http.Message,
        },
        OperationCanceledException => "Request aborted",
        _ => error.Message,
    };
}
