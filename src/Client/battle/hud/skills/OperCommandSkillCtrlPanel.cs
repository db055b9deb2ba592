using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Row of buttons for the tactical devices of the selected ships. A single ship has a button for each device. Several ships
/// share a button for each device type, with five buttons per page.
/// </summary>
public sealed partial class OperCommandSkillCtrlPanel
{
    /// <summary>
    /// Buttons by device type. A ship may have several devices of a type, whose buttons are numbered from 0.
    /// </summary>
    private readonly Dictionary<(DeviceSubTypeEnum Kind, int Number), OperCommandBaseSkillBtn> m_OCBSkillBtnDic = [];

    private readonly ImageCus? background;
    private readonly ButtonCus? btnLeft;
    private readonly ButtonCus? btnRight;
    private readonly UiRect? moreSkill;
    private readonly OCCancelSkillButton cancelButton;
    private readonly OCSDescriptionComp descriptionBubble;

    public OperCommandSkillCtrlPanel(Transform? root)
    {
        Root = root;
        background = root?.GetComponent<ImageCus>();
        var uiRef = root?.GetComponent<UIReference>();
        btnLeft = uiRef.Find<ButtonCus>("BtnLeft");
        btnRight = uiRef.Find<ButtonCus>("BtnRight");
        moreSkill = uiRef.Find<UiRect>("MoreSkill");
        cancelButton = new OCCancelSkillButton(uiRef.Find<ButtonCus>(OCCancelSkillButton.Name));
        descriptionBubble = new OCSDescriptionComp(uiRef);
        btnLeft?.Clicked += OnClickLeft;
        btnRight?.Clicked += OnClickRight;
        AddOrRemoveListeners(isAdd: true);
        ShowOrHide(false);
    }

    /// <summary>Parent of the buttons.</summary>
    public Transform? Root { get; }

    /// <summary>Whether the current buttons are for a single ship or for several.</summary>
    public SPSelectStateEnum SPSelectState { get; private set; }

    /// <summary>Showing is ignored until the fight has started.</summary>
    public void ShowOrHide(bool isShow)
    {
        if (isShow && (IsInState(BattleManagerStateIdEnum.OpeningEnd) || IsPreparing))
        {
            return;
        }

        Root?.Owner.Active = isShow;
        if (!isShow)
        {
            HideSkillDesc();
            SetCancelSkillBtnShowOrHide(false);
            MoreBtnState();
        }
    }

    /// <summary>Shrinks the row if it would cover something on its left. Ships may have many devices.</summary>
    public void ShrinkToFitBeside(UiRect leftNeighbor)
    {
        if (Root?.Parent is { } parent)
        {
            var leftEdge =
                parent.InverseTransformPoint(leftNeighbor.Transform.TransformPoint(new Vector3(leftNeighbor.Rect.Max, 0f)));
            var availableWidth = Root.LocalPosition.X - leftEdge.X;
            Root.LocalScale = Vector3.One * MathF.Min(1f, availableWidth / Length);
        }
    }

    public void Update()
    {
        foreach (var button in buttonRow)
        {
            button.Update();
        }
    }

    public void Destroy()
    {
        AddOrRemoveListeners(isAdd: false);
        btnLeft?.Clicked -= OnClickLeft;
        btnRight?.Clicked -= OnClickRight;
        cancelButton.Destroy();
        ClearSkillButtons();
        OCSSkillBtnPool.Instance.Destroy();
        OCMSkillBtnPool.Instance.Destroy();
    }

    public void ShowSkillDesc(string text, Transform button) => descriptionBubble.Show(text, button);

    /// <summary>Shows a text above a button for some seconds.</summary>
    public void ShowHint(string text, Transform button) => descriptionBubble.ShowHint(text, button);

    public void HideSkillDesc() => descriptionBubble.Hide();

    public bool IsEnterCancelSkillButton() => cancelButton.IsEnter;

    public void SetCancelSkillBtnShowOrHide(bool isShow) => cancelButton.ShowOrHide(isShow);

    private static bool IsPreparing =>
        IsInState(BattleManagerStateIdEnum.Prepare) || IsInState(BattleManagerStateIdEnum.Readied);

    private static bool IsInState(BattleManagerStateIdEnum state) => BattleManager.Instance.IsInState(state);

    private void AddOrRemoveListeners(bool isAdd)
    {
        BattleEvents.SelectionChanged.Listen(OnSPSelectChange, isAdd);
        BattleEvents.AutomaticDevicesChanged.Listen(AutoUseState, isAdd);
    }
}
