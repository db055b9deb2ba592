using PB;

namespace FleetClient.LocalServer;

/// <summary>Delivers chat messages to all players or to one. The latest messages are kept in memory, not saved.</summary>
internal sealed class Chat : IGameFeature
{
    private const int MaxTextLength = 200;
    private const int MaxSavedMessages = 100;

    private readonly List<ChatInfo> messages = [];
    private GameServer server = null!;
    private long lastId;

    public void RegisterHandlers(GameServer server)
    {
        this.server = server;
        server.AddLoginHandler((player, _) => player.Get<ReceivedMessages>().LastId = lastId);
        server.Ticked += _ => SendNewMessages(); // for players who were briefly disconnected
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

    private static bool IsVisibleTo(ChatInfo chat, Player player) => chat.chatType != ChatType.PRIVY_CHAT
        || chat.receiverId == player.AccountId || chat.sender.roleId == player.AccountId;

    private S2CSendMsg Send(Player player, C2SSendMsg request)
    {
        var text = request.content?.ReplaceLineEndings(" ").Trim() ?? "";
        if (text.Length is 0 or > MaxTextLength)
        {
            throw new RequestRejectedException("消息长度不合适。");
        }

        var chat = new ChatInfo
        {
            id = ++lastId,
            chatType = request.chatType,
            sender = Role.Describe(player),
            receiverId = request.receiverId,
            content = text,
            time = GameServer.Date,
            visible = true,
        };
        messages.Add(chat);
        messages.RemoveRange(0, Math.Max(0, messages.Count - MaxSavedMessages));
        SendNewMessages();
        return new S2CSendMsg
        {
            channel = new ChatChannel { chatType = request.chatType, lastSendTime = (int)(GameServer.Date / 1000) },
        };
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
}
