namespace Orv;

public static class OrvCancelationTokenHelper
{
    /// <summary>
    /// Cancels the token and calls its callbacks after some milliseconds. Does nothing if it is already cancelled.
    /// </summary>
    public static async OrvTask CancelAfter(this OrvCancellationToken self, long milliseconds)
    {
        if (self.IsCancel())
        {
            return;
        }

        await TimerComponent.Instance!.WaitAsync(milliseconds);
        self.Cancel(true);
    }
}
