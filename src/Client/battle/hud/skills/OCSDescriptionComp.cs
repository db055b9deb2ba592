using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Tooltip above a device button with the device's description. Kept within the screen.</summary>
public sealed class OCSDescriptionComp(UIReference? uiRef)
{
    private const float MinWidth = 100f;
    private const float Margin = 20f;

    /// <summary>Minimum distance between the tooltip and the edge of the screen.</summary>
    private const float EdgeGap = 24f;

    private readonly UiRect? bubble = uiRef.Find<UiRect>("SkillDescribImg");
    private readonly UiRect? buttonRow = uiRef.Find<UiRect>("Bottom");
    private readonly TextCus? descriptionText = uiRef.Find<TextCus>("TextSkillDescription");

    public void ShowOrHide(bool isShow) => bubble?.Owner.Active = isShow;

    public void SetSkillDesc(string description)
    {
        descriptionText?.Text = description;
        bubble?.SetWidth(MathF.Max(descriptionText?.PreferredWidth ?? 0f, MinWidth) + Margin);
    }

    /// <param name="offsetY">Distance above the row of buttons.</param>
    public void SetPosition(Transform button, float offsetY)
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
                position.Y + (buttonRow?.Height ?? 0f) / 2 + offsetY, 0f);
        }
    }

    private static Vector2 ToLocal(UiRect rect, float x, float y) =>
        UIManagerCS.Instance.ScreenPointToLocalPointInRectangle(rect, new Vector2(x, y));
}
