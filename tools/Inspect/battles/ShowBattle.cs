/*
 * Requests a battle from the local server as a client would, loads the reply into
 * BattleRDataManager and prints it with BattlePrinter. Run opens the tables first, since the
 * battle data is built afterwards, and closes them even after an error. Replies arrive through
 * listeners while Wait keeps the conversation running.
 */
using FleetClient.Inspect.Line;
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Inspect.Battles;

public sealed class ShowBattle : ICommand
{
    private const int FirstBattle = 10001;

    public string Name => "battle show";

    public string Arguments => "[BATTLE] [FLEET]";

    public string Summary =>
        "Prints the data of a battle on the local server: battlefield, players, ships with devices, later enemies.";

    public void Run(string[] arguments, TextWriter output)
    {
        using var talk = new Conversation(BuiltContent.Package);
        // Opening can need replies too, so it gets a callback that runs the conversation until its
        // condition holds.
        BattleTables.Open(talk.Player.AccountId, condition => Wait(talk, condition));
        try
        {
            var records = BattleRDataManager.Instance;
            records.SetS2CFightEnter(Ask(talk, new C2SFightEnter
            {
                battleId = Number(arguments, 0) ?? FirstBattle,
                fleetId = Number(arguments, 1) ?? 0,
            }));
            // Init uses the room id of the reply stored just before. If it returns false, nothing
            // is printed.
            if (records.Init(records.GetS2CFightEnter()!.roomId))
            {
                new BattlePrinter(output).Print(records);
            }

            records.Destroy();
        }
        finally
        {
            BattleTables.Close();
        }
    }

    /// <summary>
    /// A missing argument gives null, so the caller's default applies; text that isn't a whole
    /// number ends the command with a message.
    /// </summary>
    private static int? Number(string[] arguments, int index) => index >= arguments.Length ? null
        : int.TryParse(arguments[index], out var number) ? number
        : throw new UsageException($"'{arguments[index]}' is not a number.");

    private static S2CFightEnter Ask(Conversation talk, C2SFightEnter request)
    {
        S2CFightEnter? answer = null;
        var refusal = "";
        NetworkManager.Instance.Listen<S2CFightEnter>(ProtoIdDefine.FIGHT_ENTER, reply => answer = reply);
        // A refusal without a message becomes "?", because the wait below ends only when the text
        // isn't empty.
        NetworkManager.Instance.Listen<S2CResult>(ProtoIdDefine.COMMON_RESULT, reply => refusal = reply.message ?? "?");
        NetworkManager.Instance.SendMessageForLua(ProtoIdDefine.FIGHT_ENTER, ProtobufNetUtil.Serialize(request));
        Wait(talk, () => answer is not null || refusal.Length > 0);
        return answer ?? throw new UsageException(Sentences.Translate(refusal));
    }

    private static void Wait(Conversation talk, Func<bool> condition)
    {
        while (!condition())
        {
            talk.Run(0.05);
        }
    }
}
