using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Tooltip above a button of the command panel, such as the description of a device. Kept within the screen.
/// </summary>
public sealed class OCSDescriptionComp(UIReference? uiRef)
{
    private const float MinWidth = 100f;
    private const float Margin = 20f;

    /// <summary>Minimum distance between the tooltip and the edge of the screen.</summary>
    private const float EdgeGap = 24f;

    /// <summary>Distance between the row of buttons and the tooltip.</summary>
    private const float OffsetY = 10f;

    /// <summary>Seconds for which a hint is visible.</summary>
    private const float HintSeconds = 4f;

    private readonly UiRect? bubble = uiRef.Find<UiRect>("SkillDescribImg");
    private readonly UiRect? buttonRow = uiRef.Find<UiRect>("Bottom");
    private readonly TextCus? descriptionText = uiRef.Find<TextCus>("TextSkillDescription");

    /// <summary>Hides the tooltip after a hint.</summary>
    private Tween? hintTween;

    /// <summary>Shows the text until the tooltip is hidden.</summary>
    public void Show(string text, Transform button)
    {
        Hide();
        bubble?.Owner.Active = true;
        SetSkillDesc(text);
        SetPosition(button);
    }

    /// <summary>Shows the text for some seconds.</summary>
    public void ShowHint(string text, Transform button)
    {
        Show(text, button);
        hintTween = bubble is null ? null
            : new Sequence().AppendInterval(HintSeconds).OnComplete(Hide).SetOwner(bubble);
    }

    public void Hide()
    {
        hintTween?.Kill();
        hintTween = null;
        bubble?.Owner.Active = false;
    }

    private void SetSkillDesc(string description)
    {
        descriptionText?.Text = description;
        bubble?.SetWidth(MathF.Max(descriptionText?.PreferredWidth ?? 0f, MinWidth) + Margin);
    }

    private void SetPosition(Transform button)
    {
        if (bubble?.Transform.Parent is { } parent)
        {
            var parentRect = UiRect.Of(parent.Owner);
            var screenPosition = UIManagerBase.Instance.WorldToScreenPoint(button.Position);
            var position = ToLocal(parentRect, screenPosition.X, screenPosition.Y);
            var (left, right) = (ToLocal(parentRect, 0f, 0f).X, ToLocal(parentRect, App.ScreenWidth, 0f).X);
            var halfWidth = bubble.Width / 2 + EdgeGap;
            bubble.Transform.LocalPosition = new Vector3(
                MathF.Max(MathF.Min(position.X, right - halfWidth), left + halfWidth),
                position.Y + (buttonRow?.Height ?? 0f) / 2 + OffsetY, 0f);
        }
    }

    private static Vector2 ToLocal(UiRect rect, float x, float y) =>
        UIManagerCS.Instance.ScreenPointToLocalPointInRectangle(rect, new Vector2(x, y));
}
