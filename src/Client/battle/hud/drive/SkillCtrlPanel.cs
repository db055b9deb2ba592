/*
 * Creates the device buttons and the cancel area for one ship. Update searches for a ship until
 * one is found, and SetPanel then replaces everything built for the previous one. The buttons
 * report back through BattleEvents, from which the panel derives IsOperating and the visibility of
 * the cancel area. Destroy ends these subscriptions, which last as long as the panel, not just as
 * long as a ship.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Device buttons of the directly steered ship, for its first tactical devices.</summary>
public sealed class SkillCtrlPanel
{
    private readonly Transform?[] anchors;
    private readonly SceneObject? btnShield;
    private readonly Transform? btnCancelTran;
    private readonly List<BaseSkillButton> baseSkillButtons = [];
    private Spaceship? curSpaceship;

    public SkillCtrlPanel(Transform? rootTran)
    {
        // An anchor that isn't found stays in the array as null, so the later anchors keep their
        // devices.
        anchors = [.. Enumerable.Range(1, 3).Select(number => rootTran?.Find($"AnchorBtnSkill_0{number}"))];
        (btnShield, btnCancelTran) = (rootTran?.Find("BtnShield")?.Owner, rootTran?.Find("BtnCancel"));
        BattleEvents.SkillPressed.Listen(OnSkillPressed);
        BattleEvents.SkillCancelShown.Listen(OnCancelShown);
    }

    /// <summary>True while the player holds one of the buttons.</summary>
    public bool IsOperating { get; private set; }

    /// <summary>Cancel area for held buttons. Null until a ship is set.</summary>
    public CancelSkillButton? CancelSkillButton { get; private set; }

    public Spaceship? CurSpaceship
    {
        get => curSpaceship;
        set => SetPanel(value);
    }

    public void Update()
    {
        if (curSpaceship is null)
        {
            SetPanel(SPOperDrivePanel.FindShip());
        }

        baseSkillButtons.ForEach(static button => button.Update());
    }

    public void SetPanel(Spaceship? ship)
    {
        // Null keeps the current ship and its buttons, also when it is assigned to CurSpaceship.
        if (ship is null)
        {
            return;
        }

        Clear();
        curSpaceship = ship;
        btnShield?.Active = false;
        // Zip ends with the shorter sequence: of five devices the first three get buttons, and
        // with two devices the third anchor stays empty.
        foreach (var (anchor, device) in anchors.Zip(ship.GetTacticalDevicesSortByDeviceSubType() ?? []))
        {
            baseSkillButtons.Add(new NormalSkillButton(this, anchor, ship, device));
        }

        CancelSkillButton = new CancelSkillButton(btnCancelTran);
        OnCancelShown(false);
    }

    public void Destroy()
    {
        BattleEvents.SkillPressed.Listen(OnSkillPressed, isAdd: false);
        BattleEvents.SkillCancelShown.Listen(OnCancelShown, isAdd: false);
        Clear();
    }

    private void Clear()
    {
        baseSkillButtons.ForEach(static button => button.Destroy());
        baseSkillButtons.Clear();
        CancelSkillButton?.Destroy();
        CancelSkillButton = null;
        // Buttons destroyed while held don't raise SkillPressed(false), so the flag would
        // otherwise stay set.
        IsOperating = false;
    }

    private void OnSkillPressed(bool isPressed) => IsOperating = isPressed;

    private void OnCancelShown(bool isShown) => CancelSkillButton?.Show(isShown);
}
