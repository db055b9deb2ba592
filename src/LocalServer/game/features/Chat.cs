using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Delivers chat messages to all players or to one. The latest messages are kept in memory, not saved. Computer opponents of
/// the arena take part.
/// </summary>
internal sealed class Chat : IGameFeature
{
    private const int MaxTextLength = 200;
    private const int MaxSavedMessages = 100;
    private const int RemarkDelay = 3_000;

    private static readonly ChatRemarks remarks = ServerContent.Read<ChatRemarks>("Chat");

    private readonly List<ChatInfo> messages = [];
    private GameServer server = null!;
    private long lastId;

    public void RegisterHandlers(GameServer server)
    {
        this.server = server;
        foreach (var (name, minutes, text) in remarks.history)
        {
            Add(new SimplePlayer { roleName = name }, text, GameServer.Date - (minutes * 60_000L));
        }

        server.AddLoginHandler((player, _) => player.Get<ReceivedMessages>().LastId = lastId);
        server.Ticked += now =>
        {
            AddRemarks(now);
            SendNewMessages(); // also for players who were briefly disconnected
        };
        server.HandleRequest<C2SSendMsg, S2CSendMsg>(ProtoIdDefine.CHAT_SEND_MSG, Send);
        server.HandleRequest<C2SGetList, S2CGetList>(ProtoIdDefine.CHAT_GET_LIST, (_, request) => new S2CGetList
        {
            channelMessage =
            [
                .. request.chatType.Where(static type => type != ChatType.PRIVY_CHAT).Select(type => new ChannelMessage
                {
                    channel = new ChatChannel { chatType = type },
                    chatInfo = messages.FindAll(chat => chat.chatType == type),
                }),
            ],
        });
        server.HandleRequest<C2SGetPrivies, S2CGetPrivies>(ProtoIdDefine.CHAT_GET_PRIVIES, (player, _) => new S2CGetPrivies
        {
            channel = new ChatChannel { chatType = ChatType.PRIVY_CHAT },
            chat = messages.FindAll(chat => chat.chatType == ChatType.PRIVY_CHAT && IsVisibleTo(chat, player)),
        });
        server.HandleRequest<C2SPriviesRead, S2CPriviesRead>(ProtoIdDefine.CHAT_PRIVIES_READ, static (_, request) =>
            new S2CPriviesRead { roleId = request.roleId, time = (int)(GameServer.Date / 1000) });
    }

    /// <summary>
    /// Lets a computer opponent comment on the player's first fight of a session. With a comment on each, there would always be
    /// unread messages.
    /// </summary>
    public static void CommentOnFight(Player player, SimplePlayer opponent, bool hasWon)
    {
        var pending = player.Get<PendingRemark>();
        if (!pending.HasCommented)
        {
            ScheduleRemark(player, opponent, hasWon ? remarks.victories : remarks.defeats);
        }

        pending.HasCommented = true;
    }

    /// <summary>Lets a computer opponent comment on the player's first victory in a mission.</summary>
    public static void CommentOnMission(Player player, int missionId)
    {
        if (remarks.missions.Find(row => row.missionId == missionId) is { } remark)
        {
            ScheduleRemark(player, new SimplePlayer { roleName = remark.name }, [remark.text]);
        }
    }

    private static void ScheduleRemark(Player player, SimplePlayer speaker, List<string> texts) =>
        player.Get<PendingRemark>().Remark = (GameServer.Now + RemarkDelay, speaker, texts[Random.Shared.Next(texts.Count)]);

    private static bool IsVisibleTo(ChatInfo chat, Player player) => chat.chatType != ChatType.PRIVY_CHAT
        || chat.receiverId == player.AccountId || chat.sender.roleId == player.AccountId;

    private S2CSendMsg Send(Player player, C2SSendMsg request)
    {
        var text = request.content?.ReplaceLineEndings(" ").Trim() ?? "";
        if (text.Length is 0 or > MaxTextLength)
        {
            throw new RequestRejectedException("消息长度不合适。");
        }

        Add(Role.Describe(player), text, GameServer.Date, request.chatType, request.receiverId);
        SendNewMessages();
        if (request.chatType == ChatType.WORLD_CHAT)
        {
            AnswerGreeting(player);
        }

        return new S2CSendMsg
        {
            channel = new ChatChannel { chatType = request.chatType, lastSendTime = (int)(GameServer.Date / 1000) },
        };
    }

    private void Add(
        SimplePlayer sender, string text, long time, ChatType type = ChatType.WORLD_CHAT, long receiverId = 0)
    {
        messages.Add(new ChatInfo
        {
            id = ++lastId, chatType = type, sender = sender, receiverId = receiverId, content = text, time = time, visible = true,
        });
        messages.RemoveRange(0, Math.Max(0, messages.Count - MaxSavedMessages));
    }

    /// <summary>
    /// Lets the player's next arena opponent reply to the first message of a session, unless other players can do so.
    /// </summary>
    private void AnswerGreeting(Player player)
    {
        var pending = player.Get<PendingRemark>();
        if (!pending.HasGreeted && !server.Players.All.Any(other => other != player && other.Connection is not null))
        {
            ScheduleRemark(player, Arena.FindAlly(player).Role, remarks.greetings);
        }

        pending.HasGreeted = true;
    }

    private void AddRemarks(long now)
    {
        foreach (var pending in server.Players.All.Select(static player => player.Get<PendingRemark>()))
        {
            if (pending.Remark is var (time, speaker, text) && time <= now)
            {
                pending.Remark = null;
                Add(speaker, text, GameServer.Date);
            }
        }
    }

    /// <summary>
    /// Sends connected players the messages they haven't received yet. Disconnected players get them later, so that no
    /// pushes pile up for them.
    /// </summary>
    private void SendNewMessages()
    {
        foreach (var recipient in server.Players.All.Where(static player => player.Connection is not null))
        {
            var receivedMessages = recipient.Get<ReceivedMessages>();
            var newMessages = receivedMessages.LastId == lastId ? []
                : messages.FindAll(chat => chat.id > receivedMessages.LastId && IsVisibleTo(chat, recipient));
            receivedMessages.LastId = lastId;
            if (newMessages.Count > 0)
            {
                recipient.Push(ProtoIdDefine.CHAT_PUSH_MSG, new S2CPushMsg { chat = newMessages });
            }
        }
    }

    private sealed class ReceivedMessages
    {
        public long LastId;
    }

    private sealed class PendingRemark
    {
        /// <summary>What a computer opponent is about to say, and the server time for it.</summary>
        public (long Time, SimplePlayer Speaker, string Text)? Remark;
        public bool HasGreeted;
        public bool HasCommented;
    }

    private sealed record ChatRemarks(
        List<OldRemark> history, List<MissionRemark> missions,
        List<string> greetings, List<string> victories, List<string> defeats);

    /// <param name="minutes">Age when the server starts.</param>
    private sealed record OldRemark(string name, int minutes, string text);

    private sealed record MissionRemark(int missionId, string name, string text);
}
