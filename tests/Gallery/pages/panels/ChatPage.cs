/*
 * Fills a chat window from a template with sample messages and adds whatever the user sends. Open
 * finds the scroll view, input field and label for clicked links in the sample; the local function
 * AddMessage creates each line, both for the samples and for the send button. Clicking a link
 * writes its value into the label.
 */
using CustomUI;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Chat window with emojis and links, an input field, and titles with outlines.</summary>
internal sealed class ChatPage : SamplePage
{
    /// <summary>
    /// Colour, sender and words of each sample. The words mix emoji and link tags with unclosed and
    /// unknown ones, and one long text that has to wrap.
    /// </summary>
    private static readonly (string Color, string Name, string Words)[] messages =
    [
        ("#4FC8FF", "Vega", "大家好 [#smile] Anyone up for the Auriga run?"),
        ("#FFB547", "Orion", "Shields at full [#shield][#shield] and engines hot [1#boost]"),
        ("#4FC8FF", "Lyra", "昨天的战斗录像 [-1#御夫座之战link={5,8812}] 太精彩了 [#love]"),
        ("#FF5A3C", "Raider", "Your fleet is mine [#skull][#fire]"),
        ("#4FC8FF", "Vega", "We'll see about that [#cool] [1#alarm] battle stations!"),
        ("#FFB547", "Orion", "Gift for the legion: [-2#Open the cratelink={2,15}] [#medal][#star]"),
        ("#4FC8FF", "Lyra", "<b>broken <i>tags</b> [9#who] <size=stay as typed [#wow] [0#"),
        ("#4FC8FF", "Vega",
            "一条很长的消息会自动换行，图片也跟着走 [#laugh]，不管它有多长，都不会超出窗口的边缘 [#wink] [1#wave]"),
    ];

    public override string Title => "Panels: chat";

    public override int Order => 32;

    protected override void Open(Canvas canvas)
    {
        var parts = ShowSample(canvas, "Chat");
        var view = parts.Transform.FindRecursive("chat")!.GetComponent<ScrollRectCus>()!;
        var template = LoadTemplate("Kit/ChatLine");
        var input = (InputFieldCus)parts.GetComponentByName("inputText")!;
        var clickedLabel = (TextCus)parts.GetComponentByName("txtClicked")!;
        // The 8 samples repeat in order: 60 lines are seven full rounds and the first four samples
        // once more.
        for (var i = 0; i < 60; i++)
        {
            AddMessage(messages[i % messages.Length]);
        }

        ((ButtonCus)parts.GetComponentByName("btnSend")!).Clicked += () =>
        {
            AddMessage(("#7CFFB2", "You", input.Text));
            input.Text = "";
        };

        // Tags are allowed for the name's colour, but shown as plain text in messages.
        void AddMessage((string Color, string Name, string Words) line)
        {
            var text = SceneObject.Instantiate(template, view.Content!.Transform).GetComponent<RichText>()!;
            text.IsTyped = false;
            // Only the words are made plain, so Color and Name must contain no tags of their own.
            // Square brackets stay untouched, so emoji and link tags also work in text that the
            // user sends.
            text.text = $"<color={line.Color}>{line.Name}:</color> {line.Words.Replace('<', Label.PlainLess)}";
            text.OnHrefClick = value => clickedLabel.Text = value;
            // The layout is rebuilt before the scroll position is set, so that the position
            // applies to a height that includes the new line.
            Layout.RebuildNow(view.Content!);
            view.VerticalPosition = 0f;
        }
    }
}
