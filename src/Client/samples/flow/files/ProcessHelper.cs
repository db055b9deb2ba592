using System.Diagnostics;

namespace Orv;

/// <summary>Starts external programs and waits for their exit.</summary>
public static class ProcessHelper
{
    /// <summary>
    /// Starts a program without a window. Its output raises the events of <see cref="Process"/>, except on Windows, where
    /// the program is started by the shell.
    /// </summary>
    public static Process Run(string exe, string arguments, string workingDirectory = ".")
    {
        try
        {
            var usesShell = OperatingSystem.IsWindows();
            var process = Process.Start(new ProcessStartInfo(exe, arguments)
            {
                WorkingDirectory = workingDirectory,
                CreateNoWindow = true,
                UseShellExecute = usesShell,
                RedirectStandardOutput = !usesShell,
                RedirectStandardError = !usesShell,
            }) ?? throw new InvalidOperationException("No process was started.");
            if (!usesShell)
            {
                // Read the output: the program would block when the pipe's buffer is full.
                process.BeginOutputReadLine();
                process.BeginErrorReadLine();
            }

            WaitExitAsync(process);
            return process;
        }
        catch (Exception error)
        {
            throw new InvalidOperationException(
                $"dir: {Path.GetFullPath(workingDirectory)}, command: {exe} {arguments}", error);
        }
    }

    /// <summary>Starts <see cref="WaitForExitAsync"/> without awaiting it.</summary>
    public static void WaitExitAsync(Process process) => _ = WaitForExitAsync(process);

    public static async Task WaitForExitAsync(Process process)
    {
        if (process.HasExited)
        {
            return;
        }

        try
        {
            process.EnableRaisingEvents = true;
        }
        catch (InvalidOperationException) when (process.HasExited)
        {
            return;
        }

        var exitCompletion = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        process.Exited += OnExited;
        try
        {
            if (!process.HasExited)
            {
                await exitCompletion.Task.ConfigureAwait(false);
            }
        }
        finally
        {
            process.Exited -= OnExited;
        }

        void OnExited(object? sender, EventArgs e) => exitCompletion.TrySetResult(true);
    }
}
