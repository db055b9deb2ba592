using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Label of a galaxy: name, owner, remaining resources and fleets.</summary>
public sealed class LegionEleBottomHudItem : LegionEleHudBaseItem
{
    private const int BlinkFrames = 17;

    /// <summary>Height of the owner's banner and of the fleets above the name, in HUD units.</summary>
    private const float RowHeight = 38f;

    /// <summary>Area of the name and the bar below it in HUD units, relative to the label's position.</summary>
    private static readonly Rect nameArea = new(-150f, 36f, 300f, 50f);

    private readonly UIReference? widgets;
    private readonly TextCus? m_txtName;
    private readonly UiRect? m_rootSelf;
    private readonly UITweenGroupController? m_tweenGroup;
    private readonly List<Outline> m_selectComps = [];
    private bool m_isFlesh;

    public LegionEleBottomHudItem(SceneObject go, LegionMapGalaxyDataBase galaxyData)
        : base(go)
    {
        (m_galaxyData, widgets) = (galaxyData, go.GetComponent<UIReference>());
        m_txtName = widgets.Need<TextCus>("TxtName");
        m_rootSelf = widgets.Need<UiRect>("RootSelf");
        m_tweenGroup = widgets.Need<UITweenGroupController>("TweenGroup");
        m_tweenGroup?.InitTo();
        m_rootSelf?.Owner.GetComponentsInChildren(m_selectComps, includeInactive: true);
        m_txtName?.text = LegionEntranceManager.Instance.MapGalaxyAgent?.GetGalaxyName(galaxyData.m_galaxyId);
        UnSelectFleet();
        UpdateData();
    }

    public LegionMapGalaxyDataBase m_galaxyData { get; }

    public int GalaxyId => m_galaxyData.m_galaxyId;

    /// <summary>Hides the name, which ends 80 units above the position, where the hint would cover it.</summary>
    protected override float Top => HeadSpacing.HintBottom + 80f;

    private static LegionEntranceDataMgr Model => LegionEntranceDataMgr.Instance;

    /// <summary>True if the label is at a position in HUD units.</summary>
    public bool IsAt(Vector2 place)
    {
        var rows = (IsShown("RootLegion") ? 1 : 0) + (IsShown("RootShip") ? 1 : 0);
        return m_rootGo.ActiveInHierarchy
            && (nameArea with { Height = nameArea.Height + rows * RowHeight }).Contains(place - m_position);
    }

    public override Vector3 GetTargetVector3() => m_galaxyData.m_topPosition;

    public override void UpdateData()
    {
        var record = Model.GetGalaxyData(GalaxyId);
        SetGoActive(record?.unlock ?? Model.IsBlockUnlock(m_galaxyData.m_areId));
        if (!m_visible)
        {
            return;
        }

        var isHome = GalaxyId == Model.GetBornGalaxyId();
        var isOpen = m_galaxyData.IsUnlock();
        var isReached = isHome || isOpen;
        m_txtName?.Color = Paint(
            !isReached ? "UnReachNameColor" : isOpen && record is { bossAlive: true } ? "EnemyColor" : "NormalColor");
        widgets.Need<ImageCus>("ImgBg")?.Color = Paint(isReached ? "ReachBgColor" : "UnReachBgColor");
        Show("ImgFlag", m_galaxyData.m_isFlag);
        Show("RootHome", isHome);
        Show("RootBoss", !isHome && m_galaxyData.m_isBossAlive);
        ShowResources(isOpen ? record : null);
        ShowFleets(record);
        ShowLegion(record?.legionIntro);
    }

    public override void Update()
    {
        base.Update();
        if (m_isFlesh && Clock.Frame % BlinkFrames == 0)
        {
            SetSelfSize(m_rootSelf?.Transform.LocalScale == default(Vector3) ? 1f : 0f);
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
    public void SetFlesh(bool isFlesh)
    {
        if (m_isFlesh != isFlesh)
        {
            m_isFlesh = isFlesh;
            SetSelfSize(1f);
        }
    }

    private void ShowResources(Stellar? record)
    {
        Show("RootFill", record is { remainResources: > 0 });
        if (record is { remainResources: > 0 })
        {
            widgets.Need<ImageCus>("ImgFill")?.FillAmount =
                record.remainResources / (float)Math.Max(record.remainResources, record.totalResources);
        }
    }

    private void ShowFleets(Stellar? record)
    {
        var all = record?.fleetEntityId.Count ?? 0;
        var own = Model.GetMyFleetCntInGalaxy(GalaxyId);
        Show("RootShip", all > 0);
        Show("RootSelf", own > 0);
        Show("RootOther", all > own);
        widgets.Need<TextCus>("txtSelfCount")?.text = $"{own}";
        widgets.Need<TextCus>("txtOtherCount")?.text = $"{all - own}";
    }

    private void ShowLegion(LegionIntro? legion)
    {
        Show("RootLegion", legion is not null);
        widgets.Need<TextCus>("TxtLegion")?.text = legion?.name;
        if (legion?.logo is { } logo)
        {
            UIUtil.SetLegionIcon(logo.pattern, widgets.Need<ImageCus>("imgLegionLogo"));
            UIUtil.SetLegionIcon(logo.border, widgets.Need<ImageCus>("imgLegionBorder"));
            UIUtil.SetLegionIcon(logo.background, widgets.Need<ImageCus>("imgLegionBg"));
        }
    }

    private Color Paint(string name) => widgets?.GetColorByName(name) ?? Color.White;

    private void Show(string name, bool isShown) => widgets?.GetSceneObject(name)?.Active = isShown;

    private bool IsShown(string name) => widgets?.GetSceneObject(name)?.Active == true;

    private void SetSelfSize(float size) => m_rootSelf?.Transform.LocalScale = new Vector3(size);
}
