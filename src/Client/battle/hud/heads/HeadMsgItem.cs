/*
 * Builds the elements over one ship from a template instance and keeps them at the ship's label
 * position. The constructor hands parts of the template to components; some listen to battle
 * events themselves, and this class passes damage and buff events on to others. HeadMsgPanel
 * creates the item, calls Update while the ship exists and Destroy afterwards. Sibling order under
 * the shared parent decides whose bars are in front: new items start at the back, selected and
 * marked ones move to the front.
 */
using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Elements above one ship: health and shield bars, buffs, captain's skill and messages.</summary>
public sealed class HeadMsgItem : IShipView
{
    private readonly Spaceship ownerSP;
    private readonly int ownerId;
    private readonly SceneObject rootGO;
    private readonly UiRect rootRT;
    private readonly ImageCus? imgTarget;
    /// <summary>
    /// Null if the template has no ImgTarget; placing the mark is then skipped.
    /// </summary>
    private readonly UiRect? targetRect;
    private readonly ScrollInfoComp scrollInfoComp;
    private readonly LifeComp lifeComp;
    private readonly ShieldHpComp shieldHpComp;
    private readonly BuffInfoComp buffInfoComp;
    private readonly CaptainSkillInfoComp captainSkillInfoComp;
    private readonly CaptainSelfAuto captainSelfAuto;
    private readonly SPTestInfoComp? spTestInfoComp;
    private readonly CanvasGroup? nameGroup;

    public HeadMsgItem(Spaceship ownerSP, SceneObject rootGO)
    {
        (this.ownerSP, ownerId) = (ownerSP, ownerSP.EntityId);
        (this.rootGO, rootRT) = (rootGO, UiRect.Of(rootGO));
        rootGO.Name = $"HMI_OEI({ownerId})";
        rootGO.Transform.SetAsFirstSibling(); // behind the bars of selected ships
        var uiRef = rootGO.GetComponent<UIReference>();
        imgTarget = uiRef.Find<ImageCus>("ImgTarget");
        // With inHeadMsg set, it takes messages only while the ship is on screen.
        scrollInfoComp = new ScrollInfoComp(ownerSP, uiRef.Find<UiRect>("ScrollInfoComp"), inHeadMsg: true);
        lifeComp = new LifeComp(ownerSP, rootGO.Transform.Find("LifeComp"));
        shieldHpComp = new ShieldHpComp(ownerSP, uiRef.Find<UiRect>("ShiledHpComp"));
        buffInfoComp = new BuffInfoComp(
            ownerSP, uiRef.Find<UiRect>("BuffInfoComp"), uiRef.Find<UiRect>("DeBuffInfoComp"),
            uiRef?.GetSceneObject("BuffIconItem"));
        captainSkillInfoComp = new CaptainSkillInfoComp(ownerSP, uiRef.Find<UIReference>("CaptainSkillInfoCompUIRef"));
        captainSelfAuto = new CaptainSelfAuto(ownerSP, uiRef.Find<UiRect>("IsSelfAuto")?.Owner);
        var textPlayerName = uiRef.Find<TextCus>("TextPlayerName");
        PlayerNameComp.Show(ownerSP, textPlayerName);
        // The group hides the name by alpha, so Active stays free for PlayerNameComp, which
        // switches the text off for ships without a name.
        nameGroup = textPlayerName?.Owner.GetOrAddComponent<CanvasGroup>();
        if (uiRef?.GetComponentByName("TextSPTestInfo") is TextCus text)
        {
            spTestInfoComp = new SPTestInfoComp(ownerSP, text);
        }

        imgTarget?.SwapSpriteByIndex(BattleRDataManager.Instance.IsInBattleType(FightType.Multiverse) ? 1 : 0);
        // Hidden until ShipMarked names this ship.
        imgTarget?.Owner.Active = false;
        targetRect = imgTarget is null ? null : UiRect.Of(imgTarget.Owner);
        AddOrRemoveListeners(isAdd: true);
        // Comes after the listeners are added, so that a ShipMarked event raised by this call also
        // reaches the new item.
        BattleMissionManager.Instance.SetTargetHeadMsgHint();
    }

    public int GetOwnerSPEI() => ownerId;

    public bool IsNeedDestroy() => !ownerSP.IsExist();

    /// <summary>
    /// The name is transparent only while the battle is in the Fighting state and the ship isn't
    /// selected; otherwise its alpha is 1.
    /// </summary>
    public void Update()
    {
        var position = GetPositon();
        rootRT.AnchoredPosition = position;
        // The mark is placed relative to the root, so the root's position is subtracted: with the
        // label at (100, 50) and the mark at (130, 90), the offset is (30, 40).
        targetRect?.AnchoredPosition = BattleMathf.GetMarkPosition(position) - position;
        spTestInfoComp?.Update();

        // Between many ships, the names would cover each other.
        nameGroup?.Alpha = BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting)
            && !SPSelectManager.Instance.IsSelected(ownerId) ? 0f : 1f;
    }

    public Vector2 GetPositon() => BattleMathf.GetLabelPosition(ownerSP);

    public void ShowOrHide(bool isShow) => rootGO.Active = isShow;

    public void Destroy()
    {
        // LifeComp and SPTestInfoComp hold no subscriptions, so they need no call here.
        AddOrRemoveListeners(isAdd: false);
        scrollInfoComp.Destroy();
        shieldHpComp.Destroy();
        buffInfoComp.Destroy();
        captainSkillInfoComp.Destroy();
        captainSelfAuto.Destroy();
        EngineObject.Destroy(rootGO);
    }

    private void AddOrRemoveListeners(bool isAdd)
    {
        BattleEvents.ShipMarked.Listen(OnBattleHeadMsgShowImgTarget, isAdd);
        BattleEvents.SelectionChanged.Listen(OnSelectionChanged, isAdd);
        BattleEvents.Damage.Listen(OnDamageMsg, isAdd);
        BattleEvents.BuffsChanged.Listen(OnRefreshBuffInfo, isAdd);
        BattleEvents.HeadDamageChanged.Listen(OnRefreshHeadMsgItemDamage, isAdd);
        BattleEvents.ShipStateChanged.Listen(HideHead, isAdd);
    }

    private void OnBattleHeadMsgShowImgTarget(int entityId, bool isShow)
    {
        if (entityId == ownerId)
        {
            imgTarget?.Owner.Active = isShow;
            if (isShow)
            {
                rootGO.Transform.SetAsLastSibling(); // in front of the bars of other ships
            }
        }
    }

    private void OnSelectionChanged()
    {
        // Deselecting a ship leaves the order as it is.
        if (SPSelectManager.Instance.IsSelected(ownerId))
        {
            rootGO.Transform.SetAsLastSibling();
            BattleMissionManager.Instance.SetTargetHeadMsgHint(); // keeps the bars of marked ships in front
        }
    }

    /// <summary>
    /// Runs for damage to any ship. The bars read current values from their owner, so the event's
    /// data isn't needed.
    /// </summary>
    private void OnDamageMsg(DamageData damageData) => UpdateBars();

    private void OnRefreshBuffInfo(int entityId)
    {
        if (entityId == ownerId)
        {
            buffInfoComp.Refresh();
        }
    }

    private void OnRefreshHeadMsgItemDamage(int entityId)
    {
        if (entityId == ownerId)
        {
            UpdateBars();
        }
    }

    /// <summary>Hides the elements while the ship retreats, and shows them again if it returns to the fight.</summary>
    private void HideHead(int entityId)
    {
        if (entityId != ownerId)
        {
            return;
        }

        // Other states leave the visibility unchanged, so a ship that goes from retreat to a state
        // not listed here stays hidden.
        if (ownerSP.IsInState(SpaceshipStateIdEnum.Retreating))
        {
            ShowOrHide(false);
        }
        else if (ownerSP.IsInState(SpaceshipStateIdEnum.FightNormal)
            || ownerSP.IsInState(SpaceshipStateIdEnum.FightMainArtillery))
        {
            ShowOrHide(true);
        }
    }

    private void UpdateBars()
    {
        lifeComp.UpdateImgLifeFillAmount();
        shieldHpComp.UpdateImgLifeFillAmount();
    }
}
