namespace Orv;

public static class OrvCancelationTokenHelper
{
    /// <summary>
    /// Cancels the token, callbacks included, after that many milliseconds, unless it is cancelled already.
    /// </summary>
    public static async OrvTask CancelAfter(this OrvCancellationToken self, long ms)
    {
        if (self.IsCancel())
        {
            return;
        }

        await TimerComponent.Instance!.WaitAsync(ms);
        self.Cancel(true);
    }
}
