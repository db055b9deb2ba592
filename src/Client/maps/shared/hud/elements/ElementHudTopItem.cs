/*
 * Fills the label above a map element from the element's record, with a resource count, a garrison
 * bar or a gate hint. The constructor looks up the three parts, hides them and runs the update
 * handler once, and ElementUpdated events then keep the label current. The handler picks the part
 * by the entity's type, while the gate hint is switched from outside through ShowPlayerName.
 * Destroy must run to end the subscription.
 */
using System.Numerics;
using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>
/// Label above an element: remaining resources of a planet, strength of a fortress's garrison, or a hint on the player's own
/// gate while it is selected.
/// </summary>
public sealed class ElementHudTopItem : ElementHudItem
{
    private readonly UiRect? m_rootRes;
    private readonly List<ImageCus> m_imgFillArr = [];
    private readonly TextCus? m_txtCap;
    private readonly UiRect? m_rootTips;
    private readonly UiRect? m_rootHp;
    private readonly ImageCus? m_imgHp;
    private readonly DungeonElementBase? m_entity;
    private readonly DungeonElement? m_config;
    private readonly ElementLabelAnchor anchor;

    public ElementHudTopItem(SceneObject go, BaseDEntity entity) : base(go, entity.m_entityId)
    {
        var widgets = go.GetComponent<UIReference>();
        m_rootRes = widgets.Find<UiRect>("RootFill");
        m_txtCap = widgets.Find<TextCus>("TxtCap");
        m_rootTips = widgets.Find<UiRect>("RootTips");
        m_rootHp = widgets.Find<UiRect>("RootHP");
        m_imgHp = widgets.Find<ImageCus>("ImgHP");
        widgets.Find<UiRect>("Layout")?.Owner.GetComponentsInChildren(m_imgFillArr, includeInactive: true);
        // Starts with all three parts hidden, so an element whose record or table row is missing
        // shows no resources and no bar.
        foreach (var part in (ReadOnlySpan<UiRect?>)[m_rootRes, m_rootTips, m_rootHp])
        {
            part?.Owner.Active = false;
        }

        (m_entity, anchor) = (entity as DungeonElementBase, new ElementLabelAnchor(entity));
        m_config = DungeonElementCategory.Instance?.Get(m_entity?.DefineId ?? 0);
        widgets.Find<TextCus>("TxtTips")?.text = LanguageManager.Instance.GetText(TextIdDefine.Id_ElementHudTopItem_Text_0);
        SetGoActive(true);
        // Fills in the current state, since the event reports later changes.
        OnElementUpdate(EntityId);
        MapEvents.ElementUpdated.Listen(OnElementUpdate);
    }

    /// <summary>The ship that attacks a fortress is in front of its hit points during the whole fight.</summary>
    protected override bool CanFade => m_rootHp?.Owner.Active != true;

    public override Vector3 GetTargetVector3() => anchor.GetPositionAbove();

    /// <summary>Shows or hides the hint. Only the player's own gate has one.</summary>
    public void ShowPlayerName(bool isVisible) => m_rootTips?.Owner.Active =
        isVisible && m_entity is DungeonGate && EntityId == DungeonRDataManager.Instance.m_birthEntityId;

    public override void Destroy()
    {
        MapEvents.ElementUpdated.Listen(OnElementUpdate, isAdd: false);
        EngineObject.Destroy(m_rootGo);
    }

    /// <summary>
    /// Runs for updates of every element, so other ids are dropped first. A gate matches neither
    /// branch below and keeps its resources and bar hidden.
    /// </summary>
    private void OnElementUpdate(int entityId)
    {
        if (entityId != EntityId || m_config is null || m_entity?.DungeonMapElement is not { } record)
        {
            return;
        }

        if (m_entity is DungeonPlanet)
        {
            UpdateResource(record);
        }
        else if (m_entity is DungeonFortress fortress)
        {
            m_rootHp?.Owner.Active = !fortress.IsOccupy();
            m_rootRes?.Owner.Active = fortress.IsOccupy();
            if (fortress.IsOccupy())
            {
                UpdateResource(record);
            }
            else
            {
                m_imgHp?.FillAmount = GetGarrisonHpFraction(record.fortress);
            }
        }
    }

    /// <summary>
    /// Needs m_config, which OnElementUpdate has checked. It has the last word on whether the
    /// resource part is visible, so an occupied fortress with a maximum of 0 shows none.
    /// </summary>
    private void UpdateResource(DungeonMapElement record)
    {
        var (count, max) = (record.resources.Count, m_config!.goodsMaxNum);
        m_rootRes?.Owner.Active = max > 0; // fortresses have no resources
        m_txtCap?.text = $"{count}<size=25>/{max}</size>";
        // With 3 pieces of 5 and 8 images, images 0 to 2 are normal, 3 and 4 are grey, and 5 to 7
        // are hidden.
        for (var i = 0; i < m_imgFillArr.Count; i++)
        {
            m_imgFillArr[i].Owner.Active = i < max;
            m_imgFillArr[i].ShowGrey(i >= count);
        }
    }

    /// <summary>Remaining fraction of the garrison's hit points; 0 if there is no garrison.</summary>
    private static float GetGarrisonHpFraction(PB.DungeonFortress? fortress)
    {
        var max = 0;
        foreach (var fleet in fortress?.fleets ?? [])
        {
            fleet.GetHpAndMaxHp(out _, out var maxHp);
            max += maxHp;
        }

        // Fleets with maximums of 300 and 500 and a durability of 200 give 0.25. A missing
        // fortress leaves max at 0, so it is not dereferenced here.
        return max >= 1 ? (float)fortress!.durability / max : 0f;
    }
}
