/*
 * Shows a battle by starting it on the local server and printing what the client receives. Run
 * prepares the tables, RequestBattle exchanges the messages, and the stored reply is initialized
 * and handed to BattlePrinter. All waiting goes through WaitUntil, which runs client and server in
 * small steps on the calling thread.
 */
using FleetClient.Inspect.Line;
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Inspect.Battles;

public sealed class ShowBattleCommand : ICommand
{
    private const int FirstBattle = 10001;

    public string Name => "battle show";

    public string Arguments => "[BATTLE] [FLEET]";

    public string Summary =>
        "Prints the data of a battle on the local server: battlefield, players, ships with devices, later enemies.";

    public void Run(string[] arguments, TextWriter output)
    {
        // Declared outside the try block, so it is disposed only after the tables are closed.
        using var client = new ClientWithServer(BuiltContent.PackageFolder);
        BattleTables.Open(client.Player.AccountId, condition => WaitUntil(client, condition));
        try
        {
            var battleData = BattleRDataManager.Instance;
            // The reply must be stored before Init, which takes its room id from there.
            battleData.SetS2CFightEnter(RequestBattle(client, new C2SFightEnter
            {
                battleId = ParseNumber(arguments, 0) ?? FirstBattle,
                fleetId = ParseNumber(arguments, 1) ?? 0,
            }));
            if (battleData.Init(battleData.GetS2CFightEnter()!.roomId))
            {
                new BattlePrinter(output).Print(battleData);
            }

            battleData.Destroy();
        }
        finally
        {
            BattleTables.Close();
        }
    }

    /// <summary>
    /// "battle show 10002" gives 10002 for index 0 and null for index 1, so the fleet falls back to
    /// 0.
    /// </summary>
    private static int? ParseNumber(string[] arguments, int index) => index >= arguments.Length ? null
        : int.TryParse(arguments[index], out var number) ? number
        : throw new UsageException($"'{arguments[index]}' is not a number.");

    private static S2CFightEnter RequestBattle(ClientWithServer client, C2SFightEnter request)
    {
        S2CFightEnter? battle = null;
        var error = "";
        // Both listeners are registered before the request is sent, so that no reply can be
        // missed.
        NetworkManager.Instance.Listen<S2CFightEnter>(ProtoIdDefine.FIGHT_ENTER, reply => battle = reply);
        NetworkManager.Instance.Listen<S2CResult>(ProtoIdDefine.COMMON_RESULT, reply => error = reply.message ?? "?");
        NetworkManager.Instance.SendMessageForLua(ProtoIdDefine.FIGHT_ENTER, ProtobufNetUtil.Serialize(request));
        WaitUntil(client, () => battle is not null || error.Length > 0);
        return battle ?? throw new UsageException(Sentences.Translate(error));
    }

    private static void WaitUntil(ClientWithServer client, Func<bool> condition)
    {
        // Checked before the first step, so a condition that already holds costs nothing. There is
        // no time limit: the loop runs until the condition is true.
        while (!condition())
        {
            client.Run(0.05);
        }
    }
}
