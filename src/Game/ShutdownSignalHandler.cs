using System.Runtime.InteropServices;
using FleetEngine;

namespace FleetClient.Game;

/// <summary>
/// Closes the game on Ctrl+C or a termination request from the system, as if the window was closed. A second signal ends the
/// process at once.
/// </summary>
internal sealed class ShutdownSignalHandler : IDisposable
{
    private readonly PosixSignalRegistration[] registrations;
    private readonly Action onShutdown;
    private int signalCount;

    /// <param name="onShutdown">Called at once, on any thread, for work that can't wait until the end of the frame.</param>
    public ShutdownSignalHandler(Action onShutdown)
    {
        this.onShutdown = onShutdown;
        registrations =
        [
            PosixSignalRegistration.Create(PosixSignal.SIGINT, End),
            PosixSignalRegistration.Create(PosixSignal.SIGTERM, End),
        ];
    }

    public void Dispose() => Array.ForEach(registrations, static registration => registration.Dispose());

    private void End(PosixSignalContext context)
    {
        context.Cancel = Interlocked.Increment(ref signalCount) == 1;
        App.Quit();
        if (context.Cancel)
        {
            onShutdown();
        }
    }
}
