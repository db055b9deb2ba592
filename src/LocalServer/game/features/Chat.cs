using PB;

namespace FleetClient.LocalServer;

/// <summary>Delivers chat messages to all players or to one. The latest messages are kept in memory, not saved.</summary>
internal sealed class Chat : IGameFeature
{
    private const int LongestText = 200;
    private const int MostKept = 100;

    private readonly List<ChatInfo> said = [];
    private GameServer server = null!;
    private long lastId;

    public void Join(GameServer server)
    {
        this.server = server;
        server.AtLogin((player, _) => player.Get<Heard>().LastId = lastId);
        server.Ticked += _ => Tell(); // for players who were briefly disconnected
        server.Answer<C2SSendMsg, S2CSendMsg>(ProtoIdDefine.CHAT_SEND_MSG, Send);
        server.Answer<C2SGetList, S2CGetList>(ProtoIdDefine.CHAT_GET_LIST, (_, request) => new S2CGetList
        {
            channelMessage =
            [
                .. request.chatType.Where(static type => type != ChatType.PRIVY_CHAT).Select(type => new ChannelMessage
                {
                    channel = new ChatChannel { chatType = type },
                    chatInfo = said.FindAll(chat => chat.chatType == type),
                }),
            ],
        });
        server.Answer<C2SGetPrivies, S2CGetPrivies>(ProtoIdDefine.CHAT_GET_PRIVIES, (player, _) => new S2CGetPrivies
        {
            channel = new ChatChannel { chatType = ChatType.PRIVY_CHAT },
            chat = said.FindAll(chat => chat.chatType == ChatType.PRIVY_CHAT && Concerns(chat, player)),
        });
        server.Answer<C2SPriviesRead, S2CPriviesRead>(ProtoIdDefine.CHAT_PRIVIES_READ, static (_, request) =>
            new S2CPriviesRead { roleId = request.roleId, time = (int)(GameServer.Date / 1000) });
    }

    private static bool Concerns(ChatInfo chat, Player player) => chat.chatType != ChatType.PRIVY_CHAT
        || chat.receiverId == player.AccountId || chat.sender.roleId == player.AccountId;

    private S2CSendMsg Send(Player player, C2SSendMsg request)
    {
        var text = request.content?.ReplaceLineEndings(" ").Trim() ?? "";
        if (text.Length is 0 or > LongestText)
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
        said.Add(chat);
        said.RemoveRange(0, Math.Max(0, said.Count - MostKept));
        Tell();
        return new S2CSendMsg
        {
            channel = new ChatChannel { chatType = request.chatType, lastSendTime = (int)(GameServer.Date / 1000) },
        };
    }

    /// <summary>
    /// Sends connected players the messages they haven't received yet. Disconnected players get them later, so that no
    /// pushes pile up for them.
    /// </summary>
    private void Tell()
    {
        foreach (var listener in server.Players.All.Where(static player => player.Connection is not null))
        {
            var heard = listener.Get<Heard>();
            var news = heard.LastId == lastId ? []
                : said.FindAll(chat => chat.id > heard.LastId && Concerns(chat, listener));
            heard.LastId = lastId;
            if (news.Count > 0)
            {
                listener.Push(ProtoIdDefine.CHAT_PUSH_MSG, new S2CPushMsg { chat = news });
            }
        }
    }

    private sealed class Heard
    {
        public long LastId;
    }
}
