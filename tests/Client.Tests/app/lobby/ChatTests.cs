/*
 * Tests the chat panel in the real lobby: the unsent draft, the scroll position, the handling of
 * markup and sending by keyboard. Messages come either from the local server or from a Lua
 * function that raises the "chats" event with made-up entries. Layout and replies need time, so
 * the tests run some frames before they measure anything.
 */
using FleetEngine;

namespace FleetClient.Tests.Lobby;

/// <summary>The chat panel.</summary>
public sealed class ChatTests : IDisposable
{
    private readonly LobbyRig lobby = new();

    public void Dispose() => lobby.Dispose();

    /// <summary>A battle can begin while the player is writing, and the panel is only cached for a minute.</summary>
    [Fact]
    public void UnsentChatMessageIsThereWhenTheChatReopens()
    {
        const int CacheSeconds = 60;
        ReplaceChatDraft("Hello");
        UIManagerCS.Instance.Close(PanelIdEnum.MiniChat);
        lobby.Run(CacheSeconds + 1);
        // Proves that the cached panel is gone, so the draft must have been kept outside of it.
        Assert.Null(UIManagerBase.Instance.GetPanelCtrl((int)PanelIdEnum.MiniChat));
        Assert.Equal("Hello", ReplaceChatDraft("Hello again"));

        // The reply arrives when the chat is already closing.
        LobbyRig.Find<ButtonCus>(PanelIdEnum.MiniChat, "btnSend").Click();
        UIManagerCS.Instance.Close(PanelIdEnum.MiniChat);
        lobby.Run(1f);
        lobby.WaitUntil(static () => !NetworkManager.Instance.IsWaitingNetMsg());
        // A sent message must not come back as a draft, even though the panel closed before the
        // reply.
        Assert.Equal("", ReplaceChatDraft(""));

        // Opens the chat, writes the new text and returns what was there before, so one call both
        // checks the old draft and leaves the next.
        string ReplaceChatDraft(string text)
        {
            UIManagerCS.Instance.Open(PanelIdEnum.MiniChat, isAsync: false);
            lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.MiniChat));
            var input = LobbyRig.Find<TextMeshInputField>(PanelIdEnum.MiniChat, "inputText");
            var previousText = input.Text;
            input.Text = text;
            return previousText;
        }
    }

    /// <summary>Markup in messages must not enlarge them, hide words or push the newest message out of view.</summary>
    [Fact]
    public void ChatScrollsToTheNewestMessageWithoutFormatting()
    {
        UIManagerCS.Instance.Open(PanelIdEnum.MiniChat, isAsync: false);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.MiniChat));
        // Each call raises the complete list of messages, not just the new ones. Name and content
        // contain tags, which must show up as plain text.
        LobbyRig.Run("""
            function Say(count)
              local said = {}
              for i = 1, count do
                said[i] = {
                  chatType = 0, visible = true, time = 0, sender = { roleId = 7, roleName = "<i>x</i>" },
                  content = "<size=999>" .. i .. "</size>" }
              end
              require("Core/Events").raise("chats", said)
            end
            """);
        var chatView = LobbyRig.Find<ScrollRectCus>(PanelIdEnum.MiniChat, "chat");
        lobby.WaitUntil(() =>
        {
            LobbyRig.Run("Say(1)"); // works only once the server's chat history has arrived
            return chatView.Content!.Transform.ChildCount > 1;
        });
        LobbyRig.Run("Say(30)");
        lobby.Run(0.1f);
        var lastMessage = chatView.Content!.Transform.GetChild(chatView.Content.Transform.ChildCount - 1);
        // Position 0 is the lower end, where the newest message is.
        Assert.Equal(0f, chatView.VerticalPosition, 0.01f);
        // If the size tag of 999 had an effect, the message would be far higher than 200.
        Assert.InRange(UiRect.Of(lastMessage).Height, 60f, 200f);
        Assert.False(lastMessage.FindRecursive("txtName")!.GetComponent<TextCus>()!.IsRich);

        // Older messages stay in place while the player reads them.
        chatView.VerticalPosition = 200f / (chatView.Content.Size.Y - chatView.Viewport.Size.Y);
        lobby.Run(0.1f);
        var positionY = lastMessage.Position.Y;
        LobbyRig.Run("Say(100)");
        lobby.Run(0.1f);
        // The 70 messages added below must not move the one that is being read.
        Assert.Equal(positionY, lastMessage.Position.Y, 0.01f);

        var inputField = LobbyRig.Find<TextMeshInputField>(PanelIdEnum.MiniChat, "inputText");
        inputField.BeginEdit();
        lobby.Input.TypeText("hello");
        lobby.Run(0.1f);
        lobby.Input.Press(FleetEngine.Key.Enter);
        // Enter sends the text and empties the field, but the player can go on typing.
        lobby.WaitUntil(() => inputField is { Text: "", IsEditing: true });
    }
}
