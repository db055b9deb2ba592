using FleetEngine;

namespace FleetClient;

/// <summary>
/// Base class of buttons for tactical devices of one type. Shows icon, remaining uses and cooldown. Pooled: listens to
/// events only while in use.
/// </summary>
public abstract partial class OperCommandBaseSkillBtn
{
    private static readonly Color disabledColor = Color.White with { A = 0.4f };

    private SceneObject? m_rootGO;
    private OperCommandSkillCtrlPanel? m_operCommandSkillCtrlPanel;
    private OCCoolDownComp? m_ocCoolDownComp;
    private ButtonCus? m_btn;
    private TextCus? m_textName;
    private ImageCus? m_imageIcon;
    private TextCus? m_textUseCount;
    private ImageCus? m_textBack;
    private SceneObject? m_grayTrans;
    private SceneObject? m_noCanUse;
    private TextCus? m_noCanUseTxt;
    private SceneObject? m_noEnergy;

    /// <summary>Displayed number of remaining uses.</summary>
    private int useCount;

    /// <summary>Devices that the button represents. May be a shared list that changes.</summary>
    private List<TacticalDevice> m_shownDevices = [];

    /// <summary>How the devices are aimed. Determines the button's class.</summary>
    public TacticalLaunchTypeEnum TacticalLaunchType { get; private set; } = TacticalLaunchTypeEnum.NotTactical;

    /// <summary>Whether the button is for a single ship or for several selected ships.</summary>
    public abstract SPSelectStateEnum SPSelectState { get; }

    protected abstract string TemplatePath { get; }

    protected UIReference? m_uiReference { get; private set; }

    public void InitFromPool(OperCommandSkillCtrlPanel panel, TacticalLaunchTypeEnum tacticalLaunchType)
    {
        if (m_rootGO is null)
        {
            Construction(panel.Root);
        }

        (m_operCommandSkillCtrlPanel, TacticalLaunchType) = (panel, tacticalLaunchType);
        m_uiReference.Find<UiRect>("DragSign")?.Owner.Active =
            tacticalLaunchType is TacticalLaunchTypeEnum.T_33 or TacticalLaunchTypeEnum.T_35;
        AddOrRemoveListeners(isAdd: true);
    }

    public void Update()
    {
        m_ocCoolDownComp?.Update();
        m_noEnergy?.Active = m_shownDevices.AreOutOfEnergy();
        UpdateAim();
    }

    /// <summary>Hiding the button also releases a finger that holds it.</summary>
    public void ShowOrHide(bool isShow)
    {
        if (!isShow)
        {
            CancelPress();
        }

        m_rootGO?.Active = isShow;
    }

    /// <summary>Chooses the image that covers the button during the cooldown.</summary>
    /// <param name="isLastOne">True for the leftmost button, at the end of the row. Its image has a cut corner.</param>
    public void SetCoolDownImg(bool isLastOne) => m_ocCoolDownComp?.SetCoolDownImg(
        isLastOne ? OCCoolDownComp.CDImgType.LastOne : OCCoolDownComp.CDImgType.Common);

    /// <summary>Removes all references to the battle when the button returns to its pool.</summary>
    public virtual void Recycle()
    {
        AddOrRemoveListeners(isAdd: false);
        m_shownDevices = [];
        m_ocCoolDownComp?.Init(m_shownDevices);
        m_operCommandSkillCtrlPanel = null;
    }

    public virtual void Destroy()
    {
        m_longPressComp?.Destroy();
        EngineObject.Destroy(m_rootGO);
        (m_longPressComp, m_rootGO) = (null, null);
    }

    protected virtual void Construction(Transform? parent)
    {
        m_rootGO = BattleResManager.Instance.GetResGOInstanceByRNF(TemplatePath, parent);
        m_uiReference = m_rootGO?.GetComponent<UIReference>();
        m_btn = m_uiReference.Find<ButtonCus>("BtnSkill");
        m_textName = m_uiReference.Find<TextCus>("TextName");
        m_imageIcon = m_uiReference.Find<ImageCus>("ImageIcon");
        m_textUseCount = m_uiReference.Find<TextCus>("TextUseCount");
        m_textBack = m_textUseCount?.Transform.Parent?.GetComponent<ImageCus>();
        m_grayTrans = m_uiReference.Find<UiRect>("GreyTrans")?.Owner;
        m_noCanUse = m_uiReference.Find<UiRect>("NoUse")?.Owner;
        m_noCanUseTxt = m_uiReference.Find<TextCus>("NoUseText");
        m_noEnergy = m_uiReference.Find<UiRect>("NoEnergy")?.Owner;
        m_ocCoolDownComp = new OCCoolDownComp(m_uiReference.Find<UIReference>("CoolDownUIRef"));
        if (m_btn is not null)
        {
            m_longPressComp = new LongPressComp(m_btn.Owner, OnLongPressBeginCB, OnLongPressEndCB);
            AddUIEvent(m_btn);
        }
    }

    /// <summary>Shows the button at the end of the row. Name and icon come from the first device.</summary>
    protected void Show(List<TacticalDevice> devices, string name)
    {
        var deviceData = devices[0].m_deviceRData;
        m_rootGO?.Name = name;
        m_rootGO?.Transform.SetAsLastSibling();
        m_textName?.Text = deviceData.m_name;
        SetSkillIcon(deviceData.m_skillIconRN);
        m_shownDevices = devices;
        m_ocCoolDownComp?.Init(devices);
    }

    protected void ShowUseCount(int count)
    {
        useCount = Math.Max(count, 0);
        m_textUseCount?.Write($"{useCount}");
        m_textBack?.Color = count > 0 ? Color.White : disabledColor;
        m_grayTrans?.Active = count <= 0;
    }

    /// <summary>Shows or hides the hint that none of the devices can be used.</summary>
    /// <param name="textId">Text that explains why none of the devices can be used.</param>
    protected void ShowUnusable(bool isShow, int textId)
    {
        m_noCanUse?.Active = isShow;
        if (isShow)
        {
            m_noCanUseTxt?.Text = LanguageManager.Instance.GetText(textId);
        }
    }

    /// <summary>Updates the button after a device was used, or its cooldown has started or ended.</summary>
    protected abstract void OnTacticalDeviceStateChange(int deviceId);

    /// <summary>Updates the hint that the devices are disabled. Called when the buffs of a ship have changed.</summary>
    protected abstract void OnRefreshNoUseTip(int shipId);

    private void SetSkillIcon(string iconName)
    {
        if (iconName != "" && ResManager.Instance.LoadAsset(
            ResHelper.GetBattleSpriteIconPath(iconName), typeof(Sprite))?.asset is Sprite icon)
        {
            m_imageIcon?.Sprite = icon;
            m_imageIcon?.SetNativeSize();
        }
    }

    private void AddOrRemoveListeners(bool isAdd)
    {
        BattleEvents.TacticalDeviceStateChanged.Listen(OnTacticalDeviceStateChange, isAdd);
        BattleEvents.BuffsChanged.Listen(OnRefreshNoUseTip, isAdd);
        BattleEvents.CancelButtonEntered.Listen(OnCancelBtnStateChange, isAdd);
        CommonEvents.Paused.Listen(OnPause, isAdd);
    }
}
