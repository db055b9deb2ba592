using FleetEngine;
using UITweening;

namespace FleetClient;

/// <summary>Row of the player's ships, with the commands and devices of the selected ships below it.</summary>
public sealed class SPOperCommandPanel
{
    private const int selectSeveralSound = 18;

    private readonly SceneObject? root;
    private readonly SPShotcuts shotcuts;
    private readonly ButtonCus? btnCancelSelected;
    private readonly UIReference? commands;
    private readonly CtrlCommand ctrlCommand;
    private readonly OperCommandSkillCtrlPanel? skills;
    private readonly CaptainAutoButton auto;
    private readonly UITweenPosition? bottom;
    private bool isActive = true;

    public SPOperCommandPanel(UIReference? uiRef)
    {
        root = uiRef?.Owner;
        shotcuts = new SPShotcuts(uiRef.Need<UIReference>("SPShotcutsUIRef"));
        btnCancelSelected = uiRef.Need<ButtonCus>("BtnCancelSPSelected");
        btnCancelSelected?.Owner.Active = false;
        commands = uiRef.Need<UIReference>("NewCommandRef");
        ctrlCommand = new CtrlCommand(commands);

        // Create this first: it must handle a changed selection before this panel shows it.
        skills = uiRef.Need<UIReference>("SkillCtrlHLG") is { } row
            ? new OperCommandSkillCtrlPanel(row.Transform) : null;
        auto = new CaptainAutoButton(uiRef.Need<UIReference>("BtnAutoUIRef"), uiRef.Need<UiRect>("SkillScrollView"));
        bottom = uiRef.Need<UiRect>("BottomRTran")?.Owner.GetComponent<UITweenPosition>();

        OnSPSelectChange();
        btnCancelSelected?.Clicked += SPSelectManager.Instance.UnSelectedAllSP;
        ListenAll(isAdd: true);
        SetActive(false);
    }

    public void Update()
    {
        shotcuts.Update();
        skills?.Update();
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
        ListenAll(isAdd: false);
        ctrlCommand.Destroy();
        shotcuts.Destroy();
        skills?.Destroy();
        auto.Destroy();
    }

    private void ListenAll(bool isAdd)
    {
        BattleEvents.SelectionChanged.Listen(OnSPSelectChange, isAdd);
        BattleEvents.StateChanged.Listen(OnSPSelectChange, isAdd);
    }

    private void OnSPSelectChange()
    {
        var ships = SPSelectManager.Instance.GetSelectedSPs();
        if (ships.Count == 0)
        {
            bottom?.PlayReverse();
            return;
        }

        if (ships.Count > 1)
        {
            AudioManager.Instance.PlayAudio(selectSeveralSound);
        }

        bottom?.PlayForward();
        btnCancelSelected?.Owner.Active = true;
        if (BattleGuideManager.Instance.IsShowCmd)
        {
            commands?.Owner.Active = true;
        }

        ctrlCommand.Init();
        skills?.ShowOrHide(true);
        auto.Show(ships is [var only] ? only.GetMainCaptainRdata() : null);
        if (commands is not null)
        {
            skills?.KeepClearOf(UiRect.Of(commands));
        }
    }
}
