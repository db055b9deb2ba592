/*
 * Chat is tested between the inherited client, which plays as account 7, and simulated players or
 * a generated opponent. Requests go through the base class, and the pushed messages or the chat
 * list then show who received or wrote what.
 */
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>Chat with players and computer opponents.</summary>
public sealed class ChatTests : FeatureRig
{
    [Fact]
    public void PrivateMessagesReachOnlyTheirReceiver()
    {
        using var friend = new FakePlayer(server, 11);
        using var otherPlayer = new FakePlayer(server, 12);
        // The private message goes out first, so account 12 would find it as its first push, in
        // place of "hello", if it leaked.
        SendChat("a secret", ChatType.PRIVY_CHAT);
        SendChat("hello", ChatType.WORLD_CHAT);
        Assert.Equal(("a secret", "hello"), (WaitForChat(friend), WaitForChat(otherPlayer)));

        void SendChat(string text, ChatType type) => SendRequest<S2CSendMsg>(
            ProtoIdDefine.CHAT_SEND_MSG, new C2SSendMsg { chatType = type, receiverId = 11, content = text });

        static string? WaitForChat(FakePlayer player) => player.Wait<S2CPushMsg>(ProtoIdDefine.CHAT_PUSH_MSG).chat[0].content;
    }

    [Fact]
    public void ComputerOpponentAnswersOnlyTheFirstGreeting()
    {
        // Role 7 is the player, role 0 the opponent. Two greetings get one answer; a third gets
        // none, so the list then ends with the old answer and the new greeting.
        Assert.Equal([7, 7, 0], Greet(2).TakeLast(3));
        Assert.Equal([0, 7], Greet(1).TakeLast(2));

        IEnumerable<long> Greet(int count)
        {
            for (var i = 0; i < count; i++)
            {
                SendRequest<S2CSendMsg>(ProtoIdDefine.CHAT_SEND_MSG, new C2SSendMsg { content = "hello" });
            }

            server.Tick(GameServer.Now + 60_000);
            return SendRequest<S2CGetList>(ProtoIdDefine.CHAT_GET_LIST, new C2SGetList { chatType = [ChatType.WORLD_CHAT] })
                .channelMessage.Single().chatInfo.Select(static chat => chat.sender!.roleId);
        }
    }
}
