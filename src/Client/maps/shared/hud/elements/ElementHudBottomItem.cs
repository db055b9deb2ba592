/*
 * Fills and places the lower label of a map element. The constructor writes the name and level
 * once, then OnElementUpdate sets the legion emblem and the resource box, and runs again on each
 * update event for this element. The position comes from the anchor, which the base class projects
 * to the HUD every frame while the label is visible. Destroy must end the subscription, since the
 * event would otherwise go on calling a label whose object is gone.
 */
using System.Numerics;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>Label below an element: its name, level, resources and owner.</summary>
public sealed class ElementHudBottomItem : ElementHudItem
{
    /// <summary>Scene id of the legions' inner maps.</summary>
    private const int LegionSceneId = 13;

    /// <summary>Element type of mines, which have no level.</summary>
    private const int MineElementType = 4;

    private readonly UIReference? m_uiRef;
    private readonly TextCus? m_txtName;
    private readonly TextCus? m_txtLv;
    private readonly UiRect? m_boxResTip;
    private readonly ImageCus? m_imgFrame;
    private readonly NamedSpriteImage m_imgRes;
    private readonly TextCus? m_txtResNum;
    /// <summary>
    /// Null if the entity isn't a DungeonElementBase; the config is then looked up with id 0 and
    /// the resource box stays hidden.
    /// </summary>
    private readonly DungeonElementBase? m_entity;
    private readonly DungeonElement? m_config;
    private readonly ElementLabelAnchor anchor;

    public ElementHudBottomItem(SceneObject go, BaseDEntity entity) : base(go, entity.m_entityId)
    {
        m_uiRef = go.GetComponent<UIReference>();
        m_txtName = m_uiRef.Find<TextCus>("TxtName");
        m_txtLv = m_uiRef.Find<TextCus>("TxtLv");
        m_boxResTip = m_uiRef.Find<UiRect>("BoxResTip");
        m_imgFrame = m_uiRef.Find<ImageCus>("ImgFrame");
        m_imgRes = new NamedSpriteImage(m_uiRef.Find<ImageCus>("ImgRes"));
        m_txtResNum = m_uiRef.Find<TextCus>("TxtResNum");
        // Hides optional parts of the prefab. Of these, only RootLegion is shown again, by
        // OnElementUpdate.
        foreach (var name in (ReadOnlySpan<string>)["RootFill", "RootTips", "RootLegion"])
        {
            m_uiRef.Find<UiRect>(name)?.Owner.Active = false;
        }

        (m_entity, anchor) = (entity as DungeonElementBase, new ElementLabelAnchor(entity));
        m_config = DungeonElementCategory.Instance?.Get(m_entity?.DefineId ?? 0);
        SetGoActive(true);
        ShowName();
        OnElementUpdate(EntityId);
        MapEvents.ElementUpdated.Listen(OnElementUpdate);
    }

    /// <summary>Area that the element itself covers, in HUD units.</summary>
    internal Rect ElementArea => anchor.Area;

    /// <summary>
    /// The followed point lies below the element as the camera sees it, so it can shift when the
    /// camera moves even if the element stands still.
    /// </summary>
    public override Vector3 GetTargetVector3() => anchor.GetPositionBelow();

    public override void Destroy()
    {
        MapEvents.ElementUpdated.Listen(OnElementUpdate, isAdd: false);
        // Releases the loaded resource sprite, which destroying the object alone would not do.
        m_imgRes.Destroy();
        EngineObject.Destroy(m_rootGo);
    }

    /// <summary>
    /// Runs only from the constructor, so later element updates leave the name and level as they
    /// are. Without a config the prefab's texts remain.
    /// </summary>
    private void ShowName()
    {
        if (m_config is null)
        {
            return;
        }

        // The gate whose entity id is the player's birth entity gets a special name: the legion's
        // name in scene 13, elsewhere a translated prefix followed by the config name.
        var isOwnGate = m_entity is DungeonGate && EntityId == DungeonRDataManager.Instance.m_birthEntityId;
        var name = !isOwnGate ? m_config.name
            : CSharpCallLuaPort.Instance.GetCurrSceneId() == LegionSceneId ? CSharpCallLuaPort.Instance.GetLegionName()
            : LanguageManager.Instance.GetText(TextIdDefine.Id_ElementHudBottomItem_Text_0) + m_config.name;
        // Own gates, fortresses and mines pass level 0, which SetName turns into an empty text.
        var hasLevel = !isOwnGate && m_entity is not DungeonFortress && m_config.elementType != MineElementType;
        SetName(m_uiRef?.GetColorByName("NormalColor") ?? Color.White, name, hasLevel ? m_config.level : 0);
    }

    private void SetName(Color color, string? name, int level)
    {
        m_txtName?.Color = color;
        m_txtName?.text = name;
        // Level 12 gives "12."; 0 or less clears the text, so the prefab's sample doesn't show.
        m_txtLv?.text = level >= 1 ? $"{level}." : "";
    }

    /// <summary>
    /// The event reports every updated element, so ids of others are ignored. The constructor calls
    /// this with its own id for the first fill.
    /// </summary>
    private void OnElementUpdate(int entityId)
    {
        if (entityId != EntityId)
        {
            return;
        }

        // Null for anything but a fortress, and for a fortress without an occupying legion's logo;
        // the emblem is then hidden, also when it was shown before.
        var logo = (m_entity as DungeonFortress)?.DungeonMapElement?.fortress?.occupyLegionLogo;
        m_uiRef.Find<UiRect>("RootLegion")?.Owner.Active = logo is not null;
        if (logo is not null)
        {
            UIUtil.SetLegionIcon(logo.pattern, m_uiRef.Find<ImageCus>("imgLegionLogo"));
            UIUtil.SetLegionIcon(logo.border, m_uiRef.Find<ImageCus>("imgLegionBorder"));
            UIUtil.SetLegionIcon(logo.background, m_uiRef.Find<ImageCus>("imgLegionBg"));
        }

        UpdateResource();
    }

    private void UpdateResource()
    {
        // Elements other than planets count as 0, which hides the box. A planet's box disappears
        // the same way when its count falls to 0, and with 5 left it reads "x5".
        var remaining = m_entity is DungeonPlanet ? PlanetResource.CountRemaining(m_config, m_entity.DungeonMapElement) : 0;
        m_boxResTip?.Owner.Active = remaining > 0;
        if (remaining > 0)
        {
            m_txtResNum?.text = $"x{remaining}";
            m_imgRes.ShowIcon(PlanetResource.GetIcon(m_config!));
            // Uses the same rarity threshold as AddElement does for arrows, so a highlighted frame
            // marks the planets that qualify for one.
            m_imgFrame?.Color = m_uiRef!.GetColorByName(
                PlanetResource.GetQuality(m_config) < PlanetResource.RareQuality ? "ResNormalColor" : "ResHightColor");
        }
    }
}
