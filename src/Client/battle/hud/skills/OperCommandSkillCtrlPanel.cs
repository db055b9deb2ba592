using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Row of buttons for the tactical devices of the selected ships. A single ship has a button for each device. Several ships
/// share a button for each device type, with five buttons per page.
/// </summary>
public sealed partial class OperCommandSkillCtrlPanel
{
    private const float BubbleOffset = 10f;

    /// <summary>
    /// Buttons by device type. A ship may have several devices of a type, whose buttons are numbered from 0.
    /// </summary>
    private readonly Dictionary<(DeviceSubTypeEnum Kind, int Number), OperCommandBaseSkillBtn> m_OCBSkillBtnDic = [];

    private readonly ImageCus? background;
    private readonly ButtonCus? btnLeft;
    private readonly ButtonCus? btnRight;
    private readonly UiRect? moreSkill;
    private readonly OCCancelSkillButton cancel;
    private readonly OCSDescriptionComp description;

    public OperCommandSkillCtrlPanel(Transform? root)
    {
        Root = root;
        background = root?.GetComponent<ImageCus>();
        var uiRef = root?.GetComponent<UIReference>();
        btnLeft = uiRef.Need<ButtonCus>("BtnLeft");
        btnRight = uiRef.Need<ButtonCus>("BtnRight");
        moreSkill = uiRef.Need<UiRect>("MoreSkill");
        cancel = new OCCancelSkillButton(uiRef.Need<ButtonCus>(OCCancelSkillButton.Name));
        description = new OCSDescriptionComp(uiRef);
        btnLeft?.Clicked += OnClickLeft;
        btnRight?.Clicked += OnClickRight;
        ListenAll(isAdd: true);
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
    public void KeepClearOf(UiRect left)
    {
        if (Root?.Parent is { } parent)
        {
            var end = parent.InverseTransformPoint(left.Transform.TransformPoint(new Vector3(left.Rect.Max, 0f)));
            var space = Root.LocalPosition.X - end.X;
            Root.LocalScale = Vector3.One * MathF.Min(1f, space / Length);
        }
    }

    public void Update()
    {
        foreach (var button in row)
        {
            button.Update();
        }
    }

    public void Destroy()
    {
        ListenAll(isAdd: false);
        btnLeft?.Clicked -= OnClickLeft;
        btnRight?.Clicked -= OnClickRight;
        cancel.Destroy();
        ClearSkillButtons();
        OCSSkillBtnPool.Instance.Destroy();
        OCMSkillBtnPool.Instance.Destroy();
    }

    public void ShowSkillDesc(string text, Transform button)
    {
        description.ShowOrHide(true);
        description.SetSkillDesc(text);
        description.SetPosition(button, BubbleOffset);
    }

    public void HideSkillDesc() => description.ShowOrHide(false);

    public bool IsEnterCancelSkillButton() => cancel.IsEnter;

    public void SetCancelSkillBtnShowOrHide(bool isShow) => cancel.ShowOrHide(isShow);

    private static bool IsPreparing =>
        IsInState(BattleManagerStateIdEnum.Prepare) || IsInState(BattleManagerStateIdEnum.Readied);

    private static bool IsInState(BattleManagerStateIdEnum state) => BattleManager.Instance.IsInState(state);

    private void ListenAll(bool isAdd)
    {
        BattleEvents.SelectionChanged.Listen(OnSPSelectChange, isAdd);
        BattleEvents.AutomaticDevicesChanged.Listen(AutoUseState, isAdd);
    }
}
