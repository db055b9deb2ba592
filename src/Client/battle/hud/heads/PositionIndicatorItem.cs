using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>The arrow to one ship. It stands where the way from the ship to the middle enters the screen.</summary>
public sealed class PositionIndicatorItem : IShipView
{
    /// <summary>The commands lie along the lower edge; an arrow stands above them.</summary>
    private const float ButtonsHeight = 215f;

    private readonly Spaceship ownerSP;
    private readonly int ownerEI;
    private readonly SceneObject rootGO;
    private readonly UiRect rootRT;
    private readonly ImageCus? imgArrow;

    public PositionIndicatorItem(Spaceship ownerSP, SceneObject rootGO)
    {
        (this.ownerSP, ownerEI) = (ownerSP, ownerSP.EntityId);
        (this.rootGO, rootRT) = (rootGO, UiRect.Of(rootGO));
        rootGO.Name = $"PII_OEI({ownerEI})";
        imgArrow = rootGO.Transform.Find("ImgArrow")?.GetComponent<ImageCus>();
        SetArrowColor();
    }

    public int GetOwnerSPEI() => ownerEI;

    public bool IsNeedDestroy() => !ownerSP.IsInNormalState();

    public void SetArrowColor() =>
        imgArrow?.SwapSpriteByIndex(ownerSP.m_campId == BattleRDataManager.Instance.m_ownSideCampId ? 0 : 1);

    public void Update()
    {
        var point = BattleMathf.WorldToScreenPoint(ownerSP.Position);
        var place = new Vector2(point.X, point.Y);
        var isOnScreen = ScreenManager.Instance.Contains(place);
        ShowOrHide(!isOnScreen);
        if (!isOnScreen)
        {
            var screenCenter = ScreenManager.Instance.m_screenCenterPos;
            var edge = ScreenManager.Instance.LimitInScreen(place, screenCenter);
            rootRT.AnchoredPosition = edge with { Y = MathF.Max(edge.Y, ButtonsHeight) };
            var way = screenCenter - place;
            rootRT.Transform.LocalEuler = new Vector3(0, 0, PortableMath.Atan2(-way.X, way.Y) * Maths.RadiansToDegrees);
        }
    }

    public void ShowOrHide(bool isShow) => imgArrow?.Owner.Active = isShow;

    public void Destroy() => EngineObject.Destroy(rootGO);
}
