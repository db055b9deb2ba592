/*
 * Runs the servers in this process by running frames on the current thread, and prints a line
 * whenever a ship becomes visible or invisible to a player. A second thread waits for the key,
 * since that wait blocks. When it ends, the servers are disposed first and then the frame loop.
 */
using System.Net.Sockets;
using FleetClient.LocalServer;

namespace FleetClient.Inspect.WorldServers;

public sealed class ServeWorldCommand : ICommand
{
    public string Name => "world serve";

    public string Arguments => "[ACCOUNTS]";

    public string Summary =>
        "Runs the sample game's servers until a key is pressed. Saves accounts if a file is given.";

    public void Run(string[] arguments, TextWriter output)
    {
        using var process = new HeadlessFrameworkLoop();
        Orv.Options.Instance.Develop = 1;
        try
        {
            using var servers = new SampleServers(accountsFile: arguments.FirstOrDefault());
            output.WriteLine(
                $"Login server: {servers.LoginAddress} and {servers.WebLoginAddress}. Press any key to exit.");
            servers.VisibilityChanged += (playerId, shipId, isVisible) => output.WriteLine(
                isVisible ? $"Player {playerId} sees {shipId}." : $"Player {playerId} no longer sees {shipId}.");
            // The initializer starts the waiting task once; the loop then only checks it between
            // frames.
            for (var key = Task.Run(WaitForKey); !key.IsCompleted;)
            {
                process.RunNextFrame();
            }
        }
        catch (SocketException error) when (error.SocketErrorCode == SocketError.AddressAlreadyInUse)
        {
            // Only an occupied port is explained this way; the filter lets other socket errors
            // pass.
            throw new UsageException($"Port {SampleServers.LoginPort} is in use: the servers are probably already running.");
        }
    }

    private static void WaitForKey()
    {
        // ReadKey throws InvalidOperationException when input is redirected. Read works there, and
        // also returns at the end of the input, which then stops the servers.
        if (Console.IsInputRedirected)
        {
            Console.In.Read();
        }
        else
        {
            Console.ReadKey(intercept: true);
        }
    }
}
