using FleetClient.LocalServer;
using PB;

namespace FleetClient.Inspect.Line;

public sealed class FetchReplayCommand : ICommand
{
    public string Name => "line replay";

    public string Arguments => "";

    public string Summary => "Downloads a replay, and opens it again from the local copy after the server has stopped.";

    public void Run(string[] arguments, TextWriter output)
    {
        using var client = new ClientWithServer();
        using (var web = new LocalHttpServer())
        {
            web.Replays.Keep(1, ReplayFile.Write(new LogData { logId = 1, enterData = new S2CFightEnter() }));
            Fetch(client, $"{web.Address}/replay/1.log", output);
        }

        Fetch(client, "http://127.0.0.1:1/replay/1.log", output);
    }

    private static void Fetch(ClientWithServer client, string address, TextWriter output)
    {
        var isDone = false;
        HttpRequestManager.Instance.AsyncGetAndSaveByFightLog(address, (result, path) =>
        {
            isDone = true;
            output.WriteLine($"{address}  {result}  {PersistentFileManager.ReadFile(path)?.Length} bytes in {path}");
        });
        while (!isDone)
        {
            client.Run(0.05);
        }
    }
}
