namespace Orv;

/// <summary>Completes the tasks that wait for downloads.</summary>
internal static class DownloadTasks
{
    public static string Escape(string url) => url.Replace(" ", "%20");

    /// <summary>
    /// Completes the task of a download, or fails it if there is an error message. Does nothing if the task is null.
    /// </summary>
    public static void Complete(ref OrvTask? task, string? errorMessage)
    {
        // Clear the field first: the awaiting code runs at once and may start another download.
        var pendingTask = task;
        task = null;
        if (errorMessage is null)
        {
            pendingTask?.SetResult();
        }
        else
        {
            pendingTask?.SetException(new HttpRequestException(errorMessage));
        }
    }
}
