namespace Orv;

/// <summary>Completes the tasks that wait for downloads.</summary>
internal static class DownloadWait
{
    public static string Escape(string url) => url.Replace(" ", "%20");

    /// <summary>
    /// Completes the task of a download, or fails it if there is an error message. Does nothing if the task is null.
    /// </summary>
    public static void End(ref OrvTask? wait, string? failure)
    {
        // Clear the field first: the awaiting code runs at once and may start another download.
        var ended = wait;
        wait = null;
        if (failure is null)
        {
            ended?.SetResult();
        }
        else
        {
            ended?.SetException(new HttpRequestException(failure));
        }
    }
}
