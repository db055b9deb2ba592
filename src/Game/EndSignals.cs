using System.Runtime.InteropServices;
using FleetEngine;

namespace FleetClient.Game;

/// <summary>
/// Ends the game on Ctrl+C, or when the system asks for it, as if its window was closed. Who asks twice does not wait.
/// </summary>
internal sealed class EndSignals : IDisposable
{
    private readonly PosixSignalRegistration[] signals;
    private readonly Action begin;
    private int count;

    /// <param name="begin">What can't wait for the end of the frame. Any thread.</param>
    public EndSignals(Action begin)
    {
        this.begin = begin;
        signals =
        [
            PosixSignalRegistration.Create(PosixSignal.SIGINT, End),
            PosixSignalRegistration.Create(PosixSignal.SIGTERM, End),
        ];
    }

    public void Dispose() => Array.ForEach(signals, static signal => signal.Dispose());

    private void End(PosixSignalContext signal)
    {
        signal.Cancel = Interlocked.Increment(ref count) == 1;
        App.Quit();
        if (signal.Cancel)
        {
            begin();
        }
    }
}
