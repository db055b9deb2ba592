/*
 * Keeps one galaxy's label in step with the game data. The constructor looks up the widgets,
 * writes the name once and calls UpdateData, which reads the model again and shows, hides or
 * colours the child objects. Movement comes from the base class's Update, which the panel calls
 * for labels over the visible ground. Outlines and blinking are separate state that UpdateData
 * leaves alone: the panel sets them through SelectFleet, UnSelectFleet and SetFlesh. ContainsPoint
 * relies on the rows that UpdateData last switched on.
 */
using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Label of a galaxy: name, owner, remaining resources and fleets.</summary>
public sealed class LegionEleBottomHudItem : LegionEleHudBaseItem
{
    /// <summary>
    /// The scale flips on frames divisible by 17, so a full blink takes 34 frames and its duration
    /// depends on the frame rate.
    /// </summary>
    private const int BlinkFrames = 17;

    /// <summary>Height of the owner's banner and of the fleets above the name, in HUD units.</summary>
    private const float RowHeight = 38f;

    /// <summary>Area of the name and the bar below it in HUD units, relative to the label's position.</summary>
    private static readonly Rect nameArea = new(-150f, 36f, 300f, 50f);

    private readonly UIReference? widgets;
    private readonly TextCus? m_txtName;
    private readonly UiRect? m_rootSelf;
    private readonly UITweenGroupController? m_tweenGroup;
    /// <summary>
    /// Outlines below RootSelf, collected once in the constructor. Outlines added to the object
    /// later are not highlighted.
    /// </summary>
    private readonly List<Outline> m_selectComps = [];
    private bool m_isFlesh;

    public LegionEleBottomHudItem(SceneObject go, LegionMapGalaxyDataBase galaxyData)
        : base(go)
    {
        (m_galaxyData, widgets) = (galaxyData, go.GetComponent<UIReference>());
        m_txtName = widgets.Find<TextCus>("TxtName");
        m_rootSelf = widgets.Find<UiRect>("RootSelf");
        m_tweenGroup = widgets.Find<UITweenGroupController>("TweenGroup");
        m_tweenGroup?.InitTo();
        // Inactive children are included because RootSelf is hidden while the player has no fleets
        // here, and its outlines must still be found.
        m_rootSelf?.Owner.GetComponentsInChildren(m_selectComps, includeInactive: true);
        m_txtName?.text = LegionEntranceManager.Instance.MapGalaxyAgent?.GetGalaxyName(galaxyData.m_galaxyId);
        // Must follow the collection of the outlines, or it would run over an empty list and
        // switch nothing off.
        UnSelectFleet();
        UpdateData();
    }

    public LegionMapGalaxyDataBase m_galaxyData { get; }

    public int GalaxyId => m_galaxyData.m_galaxyId;

    /// <summary>Hides the name, which ends 80 units above the position, where the hint would cover it.</summary>
    protected override float Top => FleetLabelLayout.HintBottom + 80f;

    private static LegionEntranceDataMgr Model => LegionEntranceDataMgr.Instance;

    /// <summary>True if the label is at a position in HUD units.</summary>
    public bool ContainsPoint(Vector2 position)
    {
        // Each active row makes the area 38 units taller. With no row it spans y 36 to 86 above
        // the label's position, with both rows 36 to 162. The rows' state is the one left by the
        // last UpdateData.
        var extraRows = (IsShown("RootLegion") ? 1 : 0) + (IsShown("RootShip") ? 1 : 0);
        return m_rootGo.ActiveInHierarchy
            && (nameArea with { Height = nameArea.Height + extraRows * RowHeight }).Contains(position - m_position);
    }

    public override Vector3 GetTargetVector3() => m_galaxyData.m_topPosition;

    public override void UpdateData()
    {
        var stellar = Model.GetGalaxyData(GalaxyId);
        // A galaxy's own data decides, even if its area says otherwise. The area's state is used
        // only while the model has no data for the galaxy.
        SetGoActive(stellar?.unlock ?? Model.IsBlockUnlock(m_galaxyData.m_areId));
        if (!m_visible)
        {
            // A hidden label keeps its old contents. They are brought up to date by the next call
            // that makes it visible.
            return;
        }

        var isHome = GalaxyId == Model.GetBornGalaxyId();
        var isUnlocked = m_galaxyData.IsUnlock();
        var isReached = isHome || isUnlocked;
        // The home galaxy counts as reached even when it isn't unlocked, and then gets the normal
        // colour even if a boss is alive. An unlocked galaxy with a living boss gets the enemy
        // colour.
        m_txtName?.Color = FindColor(
            !isReached ? "UnReachNameColor" : isUnlocked && stellar is { bossAlive: true } ? "EnemyColor" : "NormalColor");
        widgets.Find<ImageCus>("ImgBg")?.Color = FindColor(isReached ? "ReachBgColor" : "UnReachBgColor");
        Show("ImgFlag", m_galaxyData.m_isFlag);
        Show("RootHome", isHome);
        Show("RootBoss", !isHome && m_galaxyData.m_isBossAlive);
        // Passing null for a galaxy that isn't unlocked hides its resource bar, even if the model
        // knows the amounts.
        ShowResources(isUnlocked ? stellar : null);
        ShowFleets(stellar);
        ShowLegion(stellar?.legionIntro);
    }

    public override void Update()
    {
        base.Update();
        // Runs only when the panel calls Update, so a label outside the visible ground stops
        // flipping and keeps its last scale.
        if (m_isFlesh && Clock.Frame % BlinkFrames == 0)
        {
            // The current scale serves as the blink's state: zero becomes one, anything else
            // becomes zero.
            SetOwnFleetsScale(m_rootSelf?.Transform.LocalScale == default(Vector3) ? 1f : 0f);
        }
    }

    /// <summary>Highlights the label because the player's selected fleet is in this galaxy.</summary>
    /// <param name="isClick">True if the player tapped the fleet: also plays an animation.</param>
    public void SelectFleet(bool isClick)
    {
        m_selectComps.ForEach(static outline => outline.Enabled = true);
        if (isClick)
        {
            m_tweenGroup?.DoPlay();
        }
    }

    public void UnSelectFleet() => m_selectComps.ForEach(static outline => outline.Enabled = false);

    /// <summary>Lets the number of the player's fleets blink while one of them is about to leave.</summary>
    public void SetFlesh(bool isBlinking)
    {
        // The panel calls this for all labels whenever fleets change. Without the check, a running
        // blink would be reset each time.
        if (m_isFlesh != isBlinking)
        {
            m_isFlesh = isBlinking;
            // Blinking may end while the scale is zero, which would leave the number invisible.
            SetOwnFleetsScale(1f);
        }
    }

    private void ShowResources(Stellar? stellar)
    {
        Show("RootFill", stellar is { remainResources: > 0 });
        if (stellar is { remainResources: > 0 })
        {
            // Taking the larger amount keeps the share at 1 or below and avoids dividing by zero:
            // 300 of 1200 gives 0.25, and 50 with a total of 0 gives 1.
            widgets.Find<ImageCus>("ImgFill")?.FillAmount =
                stellar.remainResources / (float)Math.Max(stellar.remainResources, stellar.totalResources);
        }
    }

    private void ShowFleets(Stellar? stellar)
    {
        // The total comes from the galaxy's data and the player's share from the model. With 5
        // fleets, 2 of them the player's, the label shows 2 and 3.
        var fleetCount = stellar?.fleetEntityId.Count ?? 0;
        var ownFleetCount = Model.GetMyFleetCntInGalaxy(GalaxyId);
        Show("RootShip", fleetCount > 0);
        Show("RootSelf", ownFleetCount > 0);
        Show("RootOther", fleetCount > ownFleetCount);
        widgets.Find<TextCus>("txtSelfCount")?.text = $"{ownFleetCount}";
        widgets.Find<TextCus>("txtOtherCount")?.text = $"{fleetCount - ownFleetCount}";
    }

    private void ShowLegion(LegionIntro? legion)
    {
        Show("RootLegion", legion is not null);
        widgets.Find<TextCus>("TxtLegion")?.text = legion?.name;
        if (legion?.logo is { } logo)
        {
            UIUtil.SetLegionIcon(logo.pattern, widgets.Find<ImageCus>("imgLegionLogo"));
            UIUtil.SetLegionIcon(logo.border, widgets.Find<ImageCus>("imgLegionBorder"));
            UIUtil.SetLegionIcon(logo.background, widgets.Find<ImageCus>("imgLegionBg"));
        }
    }

    private Color FindColor(string name) => widgets?.GetColorByName(name) ?? Color.White;

    private void Show(string name, bool isShown) => widgets?.GetSceneObject(name)?.Active = isShown;

    private bool IsShown(string name) => widgets?.GetSceneObject(name)?.Active == true;

    /// <summary>
    /// Blinking changes the scale and not the active state, because ShowFleets controls the latter.
    /// </summary>
    private void SetOwnFleetsScale(float scale) => m_rootSelf?.Transform.LocalScale = new Vector3(scale);
}
