using FleetEngine;

namespace FleetClient;

/// <summary>
/// A button for tactical devices of one kind: what they look like, how often they can still be used and how long they
/// rest. Its pool hands it out again and again; it hears of events while it is in use.
/// </summary>
public abstract partial class OperCommandBaseSkillBtn
{
    private static readonly Color Pale = Color.White with { A = 0.4f };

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

    /// <summary>Those that it stands for. The list may be somebody else's, and change.</summary>
    private List<TacticalDevice> m_shownDevices = [];

    /// <summary>How its devices are aimed, which decides its class.</summary>
    public TacticalLaunchTypeEnum TacticalLaunchType { get; private set; } = TacticalLaunchTypeEnum.NotTactical;

    /// <summary>Whether it stands for the device of one ship or for those of several.</summary>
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
        ListenAll(isAdd: true);
    }

    public void Update()
    {
        m_ocCoolDownComp?.Update();
        m_noEnergy?.Active = m_shownDevices.LackEnergy();
        UpdateAim();
    }

    /// <summary>One that is hidden under the finger lets go of it.</summary>
    public void ShowOrHide(bool isShow)
    {
        if (!isShow)
        {
            LetGo();
        }

        m_rootGO?.Active = isShow;
    }

    /// <param name="isLastOne">Whether it stands at the end of the row.</param>
    public void SetCoolDownImg(bool isLastOne) => m_ocCoolDownComp?.SetCoolDownImg(
        isLastOne ? OCCoolDownComp.CDImgType.LastOne : OCCoolDownComp.CDImgType.Common);

    /// <summary>Back in its pool, it keeps nothing of the battle.</summary>
    public virtual void Recycle()
    {
        ListenAll(isAdd: false);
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
        m_btn = m_uiReference.Need<ButtonCus>("BtnSkill");
        m_textName = m_uiReference.Need<TextCus>("TextName");
        m_imageIcon = m_uiReference.Need<ImageCus>("ImageIcon");
        m_textUseCount = m_uiReference.Need<TextCus>("TextUseCount");
        m_textBack = m_textUseCount?.Transform.Parent?.GetComponent<ImageCus>();
        m_grayTrans = m_uiReference.Need<UiRect>("GreyTrans")?.Owner;
        m_noCanUse = m_uiReference.Need<UiRect>("NoUse")?.Owner;
        m_noCanUseTxt = m_uiReference.Need<TextCus>("NoUseText");
        m_noEnergy = m_uiReference.Need<UiRect>("NoEnergy")?.Owner;
        m_ocCoolDownComp = new OCCoolDownComp(m_uiReference.Need<UIReference>("CoolDownUIRef"));
        if (m_btn is not null)
        {
            m_longPressComp = new LongPressComp(m_btn.Owner, OnLongPressBeginCB, OnLongPressEndCB);
            AddUIEvent(m_btn);
        }
    }

    /// <summary>Puts it at the end of the row and shows these devices, of which the first tells what they are.</summary>
    protected void Show(List<TacticalDevice> devices, string name)
    {
        var record = devices[0].m_deviceRData;
        m_rootGO?.Name = name;
        m_rootGO?.Transform.SetAsLastSibling();
        m_textName?.Text = record.m_name;
        SetSkillIcon(record.m_skillIconRN);
        m_shownDevices = devices;
        m_ocCoolDownComp?.Init(devices);
    }

    protected void ShowUseCount(int count)
    {
        m_textUseCount?.Write($"{Math.Max(count, 0)}");
        m_textBack?.Color = count > 0 ? Color.White : Pale;
        m_grayTrans?.Active = count <= 0;
    }

    /// <param name="textId">Says why none of its devices can be used.</param>
    protected void ShowNoUse(bool isShow, int textId)
    {
        m_noCanUse?.Active = isShow;
        if (isShow)
        {
            m_noCanUseTxt?.Text = LanguageManager.Instance.GetText(textId);
        }
    }

    /// <summary>A device has begun or ended to rest, or was used.</summary>
    protected abstract void OnTacticalDeviceStateChange(int deviceEI);

    /// <summary>A ship's devices may be disabled now, or enabled again.</summary>
    protected abstract void OnRefreshNoUseTip(int spEI);

    private void SetSkillIcon(string iconName)
    {
        if (iconName != "" && ResManager.Instance.LoadAsset(
            ResHelper.GetBattleSpriteIconPath(iconName), typeof(Sprite))?.asset is Sprite icon)
        {
            m_imageIcon?.Sprite = icon;
            m_imageIcon?.SetNativeSize();
        }
    }

    private void ListenAll(bool isAdd)
    {
        BattleEvents.TacticalDeviceStateChanged.Listen(OnTacticalDeviceStateChange, isAdd);
        BattleEvents.BuffsChanged.Listen(OnRefreshNoUseTip, isAdd);
        BattleEvents.CancelButtonEntered.Listen(OnCancelBtnStateChange, isAdd);
    }
}
