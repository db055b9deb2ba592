using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>Texts in all sizes, with tags, in Chinese and English.</summary>
internal sealed class TextPage : GalleryPage
{
    public override string Title => "UI: text";

    public override int Order => 10;

    public override void Open(SceneObject root)
    {
        var canvas = new SceneObject("Canvas", root.Transform).AddComponent<Canvas>();
        canvas.Owner.AddComponent<CanvasScaler>();
        var panel = new SceneObject("Panel", canvas.Transform).AddComponent<PanelShape>();
        panel.UiRect.Fill(60, 60, 60, 60);
        panel.Color = Color.Hex("#101A2E", 0.85f);
        panel.Border = Color.Hex("#2C4A73");
        panel.Cuts = new Vector4(0, 40, 0, 40);
        var y = -40f;
        foreach (var size in (ReadOnlySpan<float>)[20, 24, 28, 36, 48, 64, 96])
        {
            var label = new SceneObject("Label", panel.Transform).AddComponent<Label>();
            label.UiRect.PlaceAt(new Vector2(0, 1), new Vector2(60, y), new Vector2(2300, size * 1.3f));
            label.FontSize = size;
            label.Color = Color.Hex("#DCE8F5");
            label.Text = $"{size}: Fleet 舰队 <b>bold 粗体</b> <i>italic 斜体</i> <color=#4FC8FF>colour 颜色</color> <size=50%>half</size> <u>underlined</u>";
            y -= size * 1.4f;
        }
    }
}
