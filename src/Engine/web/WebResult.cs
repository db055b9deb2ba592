namespace FleetEngine;

public enum WebResult
{
    InProgress,
    Success,

    /// <summary>No response from the host, or the connection was lost or cancelled.</summary>
    ConnectionError,

    /// <summary>The response has a status code of 400 or higher. Its body can still be read.</summary>
    HttpError,

    /// <summary>The response was received but couldn't be saved.</summary>
    ProcessingError,
}
