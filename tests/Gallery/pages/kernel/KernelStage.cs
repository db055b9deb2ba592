using System.Numerics;
using FleetEngine;
using Orv;

namespace FleetClient.Gallery.Pages;

/// <summary>Shows the comet and its sparks where the last logic step left them.</summary>
internal sealed class KernelStage : Component, FleetEngine.ILateUpdate
{
    private readonly List<Image> dots = [];
    private readonly Sprite spot = KernelUi.Spot();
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
                Show(DotAt(shown++), spark.Position, KernelUi.Attention with { A = left * left });
            }
        }

        for (; shown < dots.Count; shown++)
        {
            dots[shown].Enabled = false;
        }

        Show(head, comet.Position, KernelUi.Ours);
    }

    protected override void OnCreated()
    {
        comet = Game.Scene.AddChild<Comet, float>(0f);
        head = Dot(34f);
    }

    private Image DotAt(int index)
    {
        if (index == dots.Count)
        {
            dots.Add(Dot(13f));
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
}
