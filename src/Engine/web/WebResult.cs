namespace FleetEngine;

public enum WebResult
{
    InProgress,
    Success,

    /// <summary>No answer from the host, or the connection was lost or given up.</summary>
    ConnectionError,

    /// <summary>The host answered with a status from 400 on; what it sent can be read all the same.</summary>
    HttpError,

    /// <summary>The answer came but could not be kept.</summary>
    ProcessingError,
}
