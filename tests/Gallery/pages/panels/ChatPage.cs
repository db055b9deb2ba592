using CustomUI;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>A chat with small pictures and links, to write into, and titles with drawn edges.</summary>
internal sealed class ChatPage : SamplePage
{
    private static readonly string[] Said =
    [
        "<color=#4FC8FF>Vega:</color> 大家好 [#smile] Anyone up for the Auriga run?",
        "<color=#FFB547>Orion:</color> Shields at full [#shield][#shield] and engines hot [1#boost]",
        "<color=#4FC8FF>Lyra:</color> 昨天的战斗录像 [-1#御夫座之战link={5,8812}] 太精彩了 [#love]",
        "<color=#FF5A3C>Raider:</color> Your fleet is mine [#skull][#fire]",
        "<color=#4FC8FF>Vega:</color> We'll see about that [#cool] [1#alarm] battle stations!",
        "<color=#FFB547>Orion:</color> Gift for the legion: [-2#Open the cratelink={2,15}] [#medal][#star]",
        "<color=#4FC8FF>Lyra:</color> <b>broken <i>tags</b> [9#who] <size=stay as typed [#wow] [0#",
        "<color=#4FC8FF>Vega:</color> 一条很长的消息会自动换行，图片也跟着走 [#laugh]，不管它有多长，都不会超出窗口的边缘 [#wink] [1#wave]",
    ];

    public override string Title => "Panels: chat";

    public override int Order => 32;

    protected override void Open(Canvas canvas)
    {
        var parts = Show(canvas, "Chat");
        var view = parts.Transform.FindDeep("chat")!.GetComponent<ScrollRectCus>()!;
        var line = Load("Kit/ChatLine");
        var input = (InputFieldCus)parts.GetComponentByName("inputText")!;
        var clicked = (TextCus)parts.GetComponentByName("txtClicked")!;
        for (var i = 0; i < 60; i++)
        {
            Say(Said[i % Said.Length]);
        }

        ((ButtonCus)parts.GetComponentByName("btnSend")!).Clicked += () =>
        {
            Say($"<color=#7CFFB2>You:</color> {input.Text}");
            input.Text = "";
        };

        void Say(string text)
        {
            var said = SceneObject.Instantiate(line, view.Content!.Transform).GetComponent<RichText>()!;
            said.text = text;
            said.OnHrefClick = value => clicked.Text = value;
            Layout.RebuildNow(view.Content!);
            view.VerticalPosition = 0f;
        }
    }
}
