/*
 * Builds one entry on a copy of the row's template and keeps it in step with its ship. The row
 * calls UpdateHpAndEnergy every frame and passes on state, damage and device changes, while the
 * entry itself listens for selection and buff changes. RefreshActiveState switches between the
 * living and the lost look, and the active flag of the hit point slider holds the result, which
 * IsAlive reads to refuse clicks and swipes. Destroy has to undo the listeners that the
 * constructor adds.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Entry of a ship in the row of the player's ships: name, hit points, energy, ready devices and selection. Remains after
/// the ship was destroyed or has retreated.
/// </summary>
public sealed partial class SPShotcutItem
{
    /// <summary>Fraction of the hit points below which the player is warned.</summary>
    private const float DangerHp = 0.25f;
    private const int DangerSoundId = 1109;

    private static readonly Color lostNameColor = new(0.5f, 0.5f, 0.5f);

    private readonly SPShotcuts spShotcuts;
    private readonly SceneObject rootGO;
    private readonly Spaceship ownerSP;
    private readonly ShotcutOwnerLabel ownerInfo;
    private readonly ButtonCus? button;
    private readonly TextCus? textName;
    private readonly SceneObject? imgSelected;
    private readonly SliderCus? sliderHP;
    private readonly SliderCus? sliderEnergy;
    private readonly SceneObject? imgDie;
    private readonly SceneObject? imgRetreat;
    private readonly SceneObject? imgDanger;
    private readonly ShotcutDeviceIndicators deviceIndicators;
    private readonly ScrollInfoComp scrollInfoComp;
    private readonly SPPartItem spPartItem;
    /// <summary>
    /// Null once the ship has left the battle, so each later use has to check it.
    /// </summary>
    private BuffInfoComp? buffInfoComp;

    /// <summary>True once the player was warned. Also true for a ship that enters the battle badly damaged.</summary>
    private bool hasWarned;

    public SPShotcutItem(SPShotcuts spShotcuts, SceneObject rootGO, Spaceship ownerSP)
    {
        (this.spShotcuts, this.rootGO, this.ownerSP) = (spShotcuts, rootGO, ownerSP);
        rootGO.Name = $"SPShotcutItem_SPEI({ownerSP.EntityId})";
        ownerInfo = new ShotcutOwnerLabel(ownerSP);
        var uiRef = rootGO.GetComponent<UIReference>();
        button = uiRef.Find<ButtonCus>("BtnSPShotcut");
        textName = uiRef.Find<TextCus>("TextName");
        (sliderHP, sliderEnergy) = (uiRef.Find<SliderCus>("HPSlider"), uiRef.Find<SliderCus>("Energylider"));
        (imgSelected, imgDie, imgRetreat) =
            (uiRef?.GetSceneObject("ImgSelected"), uiRef?.GetSceneObject("ImgDie"), uiRef?.GetSceneObject("ImgRetreat"));
        imgDanger = uiRef?.GetSceneObject("ImgDanger");
        // Must be set before UpdateHpAndEnergy runs below, or a ship that starts at 0.2 would
        // raise the warning at once. An own ship at 0.6 starts with false and can warn later;
        // ships of others start with true and never warn.
        hasWarned = !ownerInfo.IsMainView || ownerSP.GetHpPercent(SPHpTypeEnum.StructureHp) < DangerHp;
        deviceIndicators = new ShotcutDeviceIndicators(uiRef, ownerSP);
        scrollInfoComp = new ScrollInfoComp(ownerSP, uiRef.Find<UiRect>("ScrollInfoComp"), inHeadMsg: false);
        buffInfoComp = new BuffInfoComp(
            ownerSP, uiRef.Find<UiRect>("BuffRoot"), uiRef.Find<UiRect>("DeBuffRoot"), uiRef?.GetSceneObject("Buff"));
        var parts = uiRef.Find<ImageCus>("ShipPartRoot");
        spPartItem = new SPPartItem(ownerSP, parts?.Transform);

        // The row deactivates its template, so the copy has to be switched on here.
        // RefreshActiveState may hide it again at the end, and comes last because it also hides
        // device slots and drops the buffs created above.
        rootGO.Active = true;
        ShowOwner(uiRef, parts);
        AddPointerListeners();
        AddOrRemoveListeners(isAdd: true);
        SetSelected(false);
        UpdateHpAndEnergy();
        RefreshActiveState();
    }

    public int EntityId => ownerSP.EntityId;

    /// <summary>True while the ship takes part in the battle and can be selected.</summary>
    public bool IsAlive => sliderHP?.Owner.Active == true;

    public void RefreshActiveState()
    {
        var hasRetreated = ownerSP.IsInState(SpaceshipStateIdEnum.RetreatSuccess);
        // A ship that is still dying already counts as destroyed, so its entry changes before the
        // Dead state is reached.
        var isDestroyed = ownerSP.IsInState(SpaceshipStateIdEnum.Dead) || ownerSP.IsInState(SpaceshipStateIdEnum.Dying);
        var hasLeftBattle = hasRetreated || isDestroyed;
        // A lost ship's entry is shown even if IsCanShowSPShotcuts returns false; that call only
        // decides for ships still in battle.
        rootGO.Active = hasLeftBattle || ownerSP.IsCanShowSPShotcuts();
        if (!rootGO.Active)
        {
            return;
        }

        imgDie?.Active = isDestroyed;
        imgRetreat?.Active = hasRetreated;
        sliderHP?.Owner.Active = !hasLeftBattle;
        sliderEnergy?.Owner.Active = !hasLeftBattle;
        textName?.Color = hasLeftBattle ? lostNameColor : ownerInfo.NameColor;
        // Leaving is final for the entry: the buff display is destroyed and isn't created again.
        // Repeated calls do no harm, because the field is null by then.
        if (hasLeftBattle)
        {
            imgDanger?.Active = false;
            deviceIndicators.Hide();
            buffInfoComp?.Destroy();
            buffInfoComp = null;
        }
    }

    /// <summary>
    /// Runs every frame and also on damage and device changes, so it must stay cheap and
    /// repeatable. The flag limits the warning to one per entry: a drop from 0.3 to 0.24 warns,
    /// exactly 0.25 doesn't, and a second drop after a repair stays silent.
    /// </summary>
    public void UpdateHpAndEnergy()
    {
        var hp = ownerSP.GetHpPercent(SPHpTypeEnum.StructureHp);
        sliderHP?.Value = hp;
        if (!hasWarned && hp < DangerHp && ownerSP.IsExist())
        {
            hasWarned = true;
            Warn();
        }

        sliderEnergy?.Value = ownerSP.GetCurEnergyPercentFloat();
        spPartItem.UpdatePartColor();
    }

    /// <summary>
    /// Updates the ready devices, and the energy that they consume. Called when a device was used or is ready again.
    /// </summary>
    public void UpdateCDState()
    {
        // A device can report a change after its ship is gone, and the indicators should then stay
        // as they are.
        if (ownerSP.IsExist())
        {
            deviceIndicators.Refresh();
            UpdateHpAndEnergy();
        }
    }

    /// <summary>Shows the selection mark, for the player's own ships only.</summary>
    public void SetSelected(bool isSelected)
    {
        if (ownerInfo.IsMainView)
        {
            imgSelected?.Active = isSelected;
        }
    }

    public void UpdateSelectionMark()
    {
        var isSelected = SPSelectManager.Instance.IsSelected(EntityId);
        SetSelected(isSelected);
        // A ship that is no longer selected also leaves the current swipe, so that the end of the
        // swipe doesn't select it again. The row ignores the call when no swipe is running.
        if (!isSelected)
        {
            spShotcuts.RemoveMultiSelectSPEI(EntityId);
        }
    }

    public void Destroy()
    {
        // Listeners go first, so that no event reaches the components destroyed below.
        AddOrRemoveListeners(isAdd: false);
        RemovePointerListeners();
        scrollInfoComp.Destroy();
        buffInfoComp?.Destroy();
        spPartItem.Destroy();
    }

    /// <summary>Warns the player that the ship may soon be lost.</summary>
    private void Warn()
    {
        // The mark stays lit even if the ship is repaired; only leaving the battle clears it.
        imgDanger?.Active = true;
        AudioManager.Instance.PlayAudio(DangerSoundId);
        BattleEvents.NoteAdded.Raise(BattleNoteTypeEnum.Defeat, LanguageManager.Instance.GetText(
            TextIdDefine.Id_SPShotcutItem_Text_0, $"<color=#FFB547>{ownerInfo.Name}</color>"));
    }

    private void ShowOwner(UIReference? uiRef, ImageCus? parts)
    {
        textName?.Text = ownerInfo.Name;
        uiRef.Find<TextCus>("TextTips")?.Text = ownerInfo.Number;
        // The number is empty except for the player's own ships in a battle with two players, so
        // its label is hidden elsewhere.
        uiRef?.GetSceneObject("MembeTipsTran")?.Active = ownerInfo.Number.Length > 0;
        // An ally's entry gets the second sprite and is drawn at 80 percent size, shifted 35 units
        // to the left.
        if (ownerInfo.IsAlly)
        {
            parts?.SwapSpriteByIndex(1);
            var body = uiRef.Find<UiRect>("RootRTran")?.Transform;
            body?.LocalPosition = new Vector3(-35f, 0f, 0f);
            body?.LocalScale = new Vector3(0.8f, 0.8f, 1f);
        }
    }

    private void AddOrRemoveListeners(bool isAdd)
    {
        BattleEvents.SelectionChanged.Listen(UpdateSelectionMark, isAdd);
        BattleEvents.BuffsChanged.Listen(OnBuffsChange, isAdd);
    }

    private void OnBuffsChange(int entityId)
    {
        // The event is raised for ships in general, so each entry picks out its own.
        if (entityId == EntityId)
        {
            buffInfoComp?.Refresh();
        }
    }
}
