using System.Numerics;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>Label below an element: its name, level, resources and owner.</summary>
public sealed class ElementHudBottomItem : ElementHudItem
{
    /// <summary>Scene id of the legions' inner maps.</summary>
    private const int LegionScene = 13;

    /// <summary>Element type of mines, which have no level.</summary>
    private const int MineRow = 4;

    private readonly UIReference? m_uiRef;
    private readonly TextCus? m_txtName;
    private readonly TextCus? m_txtLv;
    private readonly UiRect? m_boxResTip;
    private readonly ImageCus? m_imgFrame;
    private readonly FollowPicture m_imgRes;
    private readonly TextCus? m_txtResNum;
    private readonly DungeonElementBase? m_entity;
    private readonly DungeonElement? m_config;
    private readonly ElementAnchor anchor;

    public ElementHudBottomItem(SceneObject go, BaseDEntity dEntity) : base(go, dEntity.m_entityId)
    {
        m_uiRef = go.GetComponent<UIReference>();
        m_txtName = m_uiRef.Need<TextCus>("TxtName");
        m_txtLv = m_uiRef.Need<TextCus>("TxtLv");
        m_boxResTip = m_uiRef.Need<UiRect>("BoxResTip");
        m_imgFrame = m_uiRef.Need<ImageCus>("ImgFrame");
        m_imgRes = new FollowPicture(m_uiRef.Need<ImageCus>("ImgRes"));
        m_txtResNum = m_uiRef.Need<TextCus>("TxtResNum");
        foreach (var name in (ReadOnlySpan<string>)["RootFill", "RootTips", "RootLegion"])
        {
            m_uiRef.Need<UiRect>(name)?.Owner.Active = false;
        }

        (m_entity, anchor) = (dEntity as DungeonElementBase, new ElementAnchor(dEntity));
        m_config = DungeonElementCategory.Instance?.Get(m_entity?.DefineId ?? 0);
        SetGoActive(true);
        ShowName();
        OnElementUpdate(EntityId);
        MapEvents.ElementUpdated.Listen(OnElementUpdate);
    }

    /// <summary>Area that the element itself covers, in HUD units.</summary>
    internal Rect ElementArea => anchor.Area;

    public override Vector3 GetTargetVector3() => anchor.Below();

    public override void Destroy()
    {
        MapEvents.ElementUpdated.Listen(OnElementUpdate, isAdd: false);
        m_imgRes.Destroy();
        EngineObject.Destroy(m_rootGo);
    }

    private void ShowName()
    {
        if (m_config is null)
        {
            return;
        }

        var isOwnGate = m_entity is DungeonGate && EntityId == DungeonRDataManager.Instance.m_birthEntityId;
        var name = !isOwnGate ? m_config.name
            : CSharpCallLuaPort.Instance.GetCurrSceneId() == LegionScene ? CSharpCallLuaPort.Instance.GetLegionName()
            : LanguageManager.Instance.GetText(TextIdDefine.Id_ElementHudBottomItem_Text_0) + m_config.name;
        var hasLevel = !isOwnGate && m_entity is not DungeonFortress && m_config.elementType != MineRow;
        SetName(m_uiRef?.GetColorByName("NormalColor") ?? Color.White, name, hasLevel ? m_config.level : 0);
    }

    private void SetName(Color color, string? name, int level)
    {
        m_txtName?.Color = color;
        m_txtName?.text = name;
        m_txtLv?.text = level >= 1 ? $"{level}." : "";
    }

    private void OnElementUpdate(int entityId)
    {
        if (entityId != EntityId)
        {
            return;
        }

        var logo = (m_entity as DungeonFortress)?.DungeonMapElement?.fortress?.occupyLegionLogo;
        m_uiRef.Need<UiRect>("RootLegion")?.Owner.Active = logo is not null;
        if (logo is not null)
        {
            UIUtil.SetLegionIcon(logo.pattern, m_uiRef.Need<ImageCus>("imgLegionLogo"));
            UIUtil.SetLegionIcon(logo.border, m_uiRef.Need<ImageCus>("imgLegionBorder"));
            UIUtil.SetLegionIcon(logo.background, m_uiRef.Need<ImageCus>("imgLegionBg"));
        }

        UpdateResource();
    }

    private void UpdateResource()
    {
        var left = m_entity is DungeonPlanet ? GoodsTip.CountLeft(m_config, m_entity.DungeonMapElement) : 0;
        m_boxResTip?.Owner.Active = left > 0;
        if (left > 0)
        {
            m_txtResNum?.text = $"x{left}";
            m_imgRes.Show(GoodsTip.Icon(m_config!));
            m_imgFrame?.Color = m_uiRef!.GetColorByName(
                GoodsTip.Quality(m_config) < GoodsTip.RareQuality ? "ResNormalColor" : "ResHightColor");
        }
    }
}
