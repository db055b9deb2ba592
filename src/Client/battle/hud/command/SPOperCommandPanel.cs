using FleetEngine;
using UITweening;

namespace FleetClient;

/// <summary>Row of the player's ships, with the commands and devices of the selected ships below it.</summary>
public sealed class SPOperCommandPanel
{
    private const int SelectSeveralSoundId = 18;

    /// <summary>Seconds for which the buttons of a lost ship stay, so that a tap on one doesn't reach the battlefield.</summary>
    private const double LostShipSeconds = 1.5;
    private const float LostShipAlpha = 0.4f;

    private readonly SceneObject? root;
    private readonly SPShotcuts shipShortcuts;
    private readonly ButtonCus? btnCancelSelected;
    private readonly UIReference? commands;
    private readonly CtrlCommand ctrlCommand;
    private readonly OperCommandSkillCtrlPanel? skillPanel;
    private readonly CaptainAutoButton autoButton;
    private readonly UITweenPosition? bottomTween;
    private readonly CanvasGroup? bottomGroup;
    private bool isActive = true;

    /// <summary>The selected ship, or the last one of several.</summary>
    private Spaceship? commandedShip;

    /// <summary>Time at which the buttons of a lost ship disappear. Null if no ship was lost.</summary>
    private double? hideTime;

    public SPOperCommandPanel(UIReference? uiRef)
    {
        root = uiRef?.Owner;
        shipShortcuts = new SPShotcuts(uiRef.Find<UIReference>("SPShotcutsUIRef"));
        btnCancelSelected = uiRef.Find<ButtonCus>("BtnCancelSPSelected");
        btnCancelSelected?.Owner.Active = false;
        commands = uiRef.Find<UIReference>("NewCommandRef");
        ctrlCommand = new CtrlCommand(commands);

        // Create this first: it must handle a changed selection before this panel shows it.
        skillPanel = uiRef.Find<UIReference>("SkillCtrlHLG") is { } skillRow
            ? new OperCommandSkillCtrlPanel(skillRow.Transform) : null;
        autoButton = new CaptainAutoButton(uiRef.Find<UIReference>("BtnAutoUIRef"), uiRef.Find<UiRect>("SkillScrollView"));
        bottomTween = uiRef.Find<UiRect>("BottomRTran")?.Owner.GetComponent<UITweenPosition>();
        bottomGroup = bottomTween?.GetComponent<CanvasGroup>();

        OnSPSelectChange();
        btnCancelSelected?.Clicked += SPSelectManager.Instance.UnSelectedAllSP;
        AddOrRemoveListeners(isAdd: true);
        SetActive(false);
    }

    public void Update()
    {
        shipShortcuts.Update();
        skillPanel?.Update();
        if (Clock.UnscaledNow >= hideTime)
        {
            hideTime = null;
            bottomTween?.PlayReverse();
        }
    }

    public void SetActive(bool isActive)
    {
        if (isActive != this.isActive)
        {
            this.isActive = isActive;
            root?.Active = isActive;
        }
    }

    public void Destroy()
    {
        btnCancelSelected?.Clicked -= SPSelectManager.Instance.UnSelectedAllSP;
        AddOrRemoveListeners(isAdd: false);
        ctrlCommand.Destroy();
        shipShortcuts.Destroy();
        skillPanel?.Destroy();
        autoButton.Destroy();
    }

    private void AddOrRemoveListeners(bool isAdd)
    {
        BattleEvents.SelectionChanged.Listen(OnSPSelectChange, isAdd);
        BattleEvents.StateChanged.Listen(OnSPSelectChange, isAdd);
    }

    private void OnSPSelectChange()
    {
        var ships = SPSelectManager.Instance.GetSelectedSPs();
        if (ships.Count == 0)
        {
            HideBottom();
            return;
        }

        commandedShip = ships[^1];
        hideTime = null;
        SetBottomEnabled(true);

        if (ships.Count > 1)
        {
            AudioManager.Instance.PlayAudio(SelectSeveralSoundId);
        }

        bottomTween?.PlayForward();
        btnCancelSelected?.Owner.Active = true;
        if (BattleGuideManager.Instance.IsShowCmd)
        {
            commands?.Owner.Active = true;
        }

        ctrlCommand.Init();
        skillPanel?.ShowOrHide(true);
        autoButton.Show(ships is [var singleShip] ? singleShip.GetMainCaptainRdata() : null);
        if (commands is not null)
        {
            skillPanel?.ShrinkToFitBeside(UiRect.Of(commands));
        }
    }

    /// <summary>Hides the buttons: at once if the player deselected the ship, later if it was lost.</summary>
    private void HideBottom()
    {
        if (commandedShip?.IsInNormalState() == false)
        {
            hideTime = Clock.UnscaledNow + LostShipSeconds;
            SetBottomEnabled(false);
        }
        else if (hideTime is null)
        {
            bottomTween?.PlayReverse();
        }

        commandedShip = null;
    }

    private void SetBottomEnabled(bool isEnabled)
    {
        bottomGroup?.IsInteractable = isEnabled;
        bottomGroup?.Alpha = isEnabled ? 1f : LostShipAlpha;
    }
}
