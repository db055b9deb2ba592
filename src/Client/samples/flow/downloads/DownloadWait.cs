namespace Orv;

/// <summary>What both downloads need: a task that ends once, and addresses without spaces.</summary>
internal static class DownloadWait
{
    public static string Escape(string url) => url.Replace(" ", "%20");

    /// <summary>Completes the task, if there is one, or fails it with a text.</summary>
    public static void End(ref OrvTask? wait, string? failure)
    {
        // Whoever waits goes on at once, and may begin to wait anew.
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
