using System.Numerics;
using FleetEngine;
using Orv;

namespace FleetClient.Gallery.Pages;

/// <summary>Draws the comet and its sparks at their positions in the last logic step.</summary>
internal sealed class KernelStage : Component, FleetEngine.ILateUpdate
{
    private readonly List<Image> dots = [];
    private readonly Sprite spot = Spot();
    private Comet comet = null!;
    private Image head = null!;

    public void LateUpdate()
    {
        var now = Game.Scene.GetComponent<StateFrameComponent>()!.CurrentFrame;
        var shown = 0;
        foreach (var entity in Game.Scene.Children.Values)
        {
            if (entity is Spark spark)
            {
                var left = 1f - (now - spark.Born) * GlobalDefine.FixedDeltaTimeInt / (float)Spark.LifeMs;
                Show(DotAt(shown++), spark.Position, UiTheme.Warning with { A = left * left });
            }
        }

        for (; shown < dots.Count; shown++)
        {
            dots[shown].Enabled = false;
        }

        Show(head, comet.Position, UiTheme.Accent);
    }

    protected override void OnCreated()
    {
        comet = Game.Scene.AddChild<Comet, float>(0f);
        head = Dot(56f);
    }

    private Image DotAt(int index)
    {
        if (index == dots.Count)
        {
            dots.Add(Dot(22f));
            head.Transform.SetAsLastSibling();
        }

        return dots[index];
    }

    private Image Dot(float size)
    {
        var dot = new SceneObject("dot", Transform).AddComponent<Image>();
        dot.UiRect.SetSize(new Vector2(size));
        dot.Sprite = spot;
        dot.IsRaycastTarget = false;
        return dot;
    }

    private void Show(Image dot, Vector2 position, Color color)
    {
        dot.Enabled = true;
        dot.Color = color;
        dot.UiRect.AnchoredPosition = position * UiRect.Of(this).Size * 0.42f;
    }

    /// <summary>Creates a sprite of a soft white dot.</summary>
    private static Sprite Spot()
    {
        const int Size = 32;
        var pixels = new Color32[Size * Size];
        for (var i = 0; i < pixels.Length; i++)
        {
            var fromMiddle = new Vector2(i % Size - 15.5f, i / Size - 15.5f).Length() / 16f;
            pixels[i] = Color.White with { A = Maths.Clamp01((1f - fromMiddle) * 2.5f) };
        }

        var texture = new Texture(Size, Size, "spot");
        texture.Write(pixels);
        return new Sprite(texture);
    }
}
