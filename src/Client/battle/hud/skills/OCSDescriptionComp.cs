using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Tooltip above a device button with the device's description. Kept within the screen.</summary>
public sealed class OCSDescriptionComp(UIReference? uiRef)
{
    private const float LeastWidth = 100f;
    private const float Margin = 20f;

    /// <summary>Minimum distance between the tooltip and the edge of the screen.</summary>
    private const float EdgeGap = 24f;

    private readonly UiRect? bubble = uiRef.Need<UiRect>("SkillDescribImg");
    private readonly UiRect? row = uiRef.Need<UiRect>("Bottom");
    private readonly TextCus? text = uiRef.Need<TextCus>("TextSkillDescription");

    public void ShowOrHide(bool isShow) => bubble?.Owner.Active = isShow;

    public void SetSkillDesc(string description)
    {
        text?.Text = description;
        bubble?.SetWidth(MathF.Max(text?.PreferredWidth ?? 0f, LeastWidth) + Margin);
    }

    /// <param name="offsetY">Distance above the row of buttons.</param>
    public void SetPosition(Transform button, float offsetY)
    {
        if (bubble?.Transform.Parent is { } parent)
        {
            var around = UiRect.Of(parent.Owner);
            var screen = UIManagerBase.Instance.WorldToScreenPoint(button.Position);
            var place = ToLocal(around, screen.X, screen.Y);
            var (left, right) = (ToLocal(around, 0f, 0f).X, ToLocal(around, App.ScreenWidth, 0f).X);
            var half = bubble.Width / 2 + EdgeGap;
            bubble.Transform.LocalPosition = new Vector3(
                MathF.Max(MathF.Min(place.X, right - half), left + half),
                place.Y + (row?.Height ?? 0f) / 2 + offsetY, 0f);
        }
    }

    private static Vector2 ToLocal(UiRect around, float x, float y) =>
        UIManagerCS.Instance.ScreenPointToLocalPointInRectangle(around, new Vector2(x, y));
}
