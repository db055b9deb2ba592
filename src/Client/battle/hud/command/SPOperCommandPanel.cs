/*
 * Compares the ships it last showed with the current selection whenever the selection or the
 * battle state changes, then sets up the bottom area in full, refreshes it in place or slides it
 * out. When a loss leaves nothing selected, the area stays dimmed and locked until a deadline.
 * Update ends that wait, so it has to keep running while the panel is in use.
 */
using FleetEngine;
using UITweening;

namespace FleetClient;

/// <summary>Row of the player's ships, with the commands and devices of the selected ships below it.</summary>
public sealed class SPOperCommandPanel
{
    private const int SelectSeveralSoundId = 18;

    /// <summary>Seconds for which the buttons of a lost ship stay, so that a tap on one doesn't reach the battlefield.</summary>
    private const double LostShipSeconds = 1.5;
    private const float DisabledAlpha = 0.4f;

    private readonly SceneObject? root;
    private readonly SPShotcuts shipShortcuts;
    private readonly ButtonCus? btnCancelSelected;
    private readonly UIReference? commands;
    private readonly CtrlCommand ctrlCommand;
    private readonly OperCommandSkillCtrlPanel? skillPanel;
    private readonly CaptainAutoButton autoButton;
    private readonly UITweenPosition? bottomTween;
    private readonly CanvasGroup? bottomGroup;
    /// <summary>
    /// Starts as true, otherwise SetActive(false) in the constructor would see no change and leave
    /// the root visible.
    /// </summary>
    private bool isActive = true;

    /// <summary>Ships for which the buttons are shown.</summary>
    private readonly List<Spaceship> commandedShips = [];

    /// <summary>End of the time for which the buttons of a lost ship stay. Null if they are enabled.</summary>
    private double? disabledUntil;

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

        // Handles a selection that already exists, as the listeners are added only afterwards.
        OnSPSelectChange();
        btnCancelSelected?.Clicked += SPSelectManager.Instance.UnSelectedAllSP;
        AddOrRemoveListeners(isAdd: true);
        SetActive(false);
    }

    public void Update()
    {
        shipShortcuts.Update();
        skillPanel?.Update();
        // A comparison with null is false, so this is skipped unless a loss has set a deadline.
        if (Clock.UnscaledNow >= disabledUntil)
        {
            disabledUntil = null;
            if (commandedShips.Count > 0)
            {
                EnableBottom();
            }
            else
            {
                bottomTween?.PlayReverse();
            }
        }
    }

    /// <summary>
    /// Switches only the scene object. A hidden panel still listens to events and keeps its buttons
    /// up to date.
    /// </summary>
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
        // Has to run before the list is cleared, as it still holds the ships of the previous call.
        // A ship that was merely deselected still exists and doesn't count as a loss.
        var isLoss = commandedShips.Exists(static ship => !ship.IsExist());
        commandedShips.Clear();
        commandedShips.AddRange(ships);
        if (ships.Count == 0)
        {
            if (isLoss)
            {
                DisableBottom();
            }
            else if (disabledUntil is null)
            {
                // Skipped while a deadline runs. A second event after the loss finds
                // commandedShips empty, so isLoss is false, and the buttons would slide out too
                // early.
                bottomTween?.PlayReverse();
            }

            return;
        }

        EnableBottom();
        // With A and B selected and B lost, A keeps its buttons as they are. Init would scroll the
        // commands back to the first page while the player may be using them. Refresh needs at
        // least one selected ship, which the return above ensures.
        if (isLoss)
        {
            ctrlCommand.Refresh(); // all buttons keep their places
            return;
        }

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
        // Reads SPSelectState, which is only current if the skill panel has handled this selection
        // already. Several ships, or no skill panel, give null, which hides the button.
        autoButton.Show(skillPanel?.SPSelectState == SPSelectStateEnum.Single ? ships[0].GetMainCaptainRdata() : null);
        if (commands is not null)
        {
            skillPanel?.ShrinkToFitBeside(UiRect.Of(commands));
        }
    }

    private void DisableBottom()
    {
        // A loss at 20.0 keeps the buttons until 21.5, unless a new selection enables them sooner.
        disabledUntil = Clock.UnscaledNow + LostShipSeconds;
        bottomGroup?.IsInteractable = false;
        bottomGroup?.Alpha = DisabledAlpha;
    }

    private void EnableBottom()
    {
        // Drops a running deadline. If it stayed, clearing the new selection before it ends
        // wouldn't slide the area out at once.
        disabledUntil = null;
        bottomGroup?.IsInteractable = true;
        bottomGroup?.Alpha = 1f;
    }
}
