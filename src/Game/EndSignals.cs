using System.Runtime.InteropServices;
using FleetEngine;

namespace FleetClient.Game;

/// <summary>
/// Closes the game on Ctrl+C or a termination request from the system, as if the window was closed. A second signal ends the
/// process at once.
/// </summary>
internal sealed class EndSignals : IDisposable
{
    private readonly PosixSignalRegistration[] signals;
    private readonly Action begin;
    private int count;

    /// <param name="begin">Called at once, on any thread, for work that can't wait until the end of the frame.</param>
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
