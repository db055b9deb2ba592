using System.Numerics;

namespace FleetClient;

// Creates the buttons in the row and handles paging.
public sealed partial class OperCommandSkillCtrlPanel
{
    private const int m_showSkillNumMax = 5;

    /// <summary>
    /// Distance between neighbouring device buttons. The paging buttons follow the last visible one, after a small gap.
    /// </summary>
    private const float ButtonStep = 193f;
    private const float MoreSkillGap = 3f;
    private const float MoreSkillHeight = -20f;

    /// <summary>Device types that several ships can use together.</summary>
    private static readonly DeviceSubTypeEnum[] m_deviceSubTypes =
    [
        DeviceSubTypeEnum.TacticalCannon, DeviceSubTypeEnum.TacticalMainArtillery, DeviceSubTypeEnum.TacticalTorpedo,
        DeviceSubTypeEnum.TacticalMissile, DeviceSubTypeEnum.TacticalEnergyCannon, DeviceSubTypeEnum.EMP,
        DeviceSubTypeEnum.Thruster, DeviceSubTypeEnum.Transition, DeviceSubTypeEnum.ForceField,
        DeviceSubTypeEnum.FightNetwork, DeviceSubTypeEnum.InterfereNetwork, DeviceSubTypeEnum.PointToTransition,
    ];

    /// <summary>Buttons in display order.</summary>
    private readonly List<OperCommandBaseSkillBtn> buttonRow = [];

    /// <summary>Ships for which the row was built.</summary>
    private readonly List<Spaceship> selectedShips = [];

    private int m_skillStartIndex;

    /// <summary>False for a single ship: all its devices are shown.</summary>
    private bool HasPages => SPSelectState == SPSelectStateEnum.Multiple && buttonRow.Count > m_showSkillNumMax;

    /// <summary>Length of the row with its paging buttons.</summary>
    private float Length => !HasPages ? ButtonStep * buttonRow.Count
        : ButtonStep * m_showSkillNumMax + MoreSkillGap + (moreSkill?.Width ?? 0f);

    public static DeviceSkillType GetDeviceSkillType(DeviceSubTypeEnum deviceSubType) => deviceSubType switch
    {
        < DeviceSubTypeEnum.TacticalMainArtillery => DeviceSkillType.None,
        < DeviceSubTypeEnum.Thruster => DeviceSkillType.DamageSkill,
        _ => DeviceSkillType.AssistSkill,
    };

    /// <summary>
    /// Rebuilds the row for the selected ships. Does nothing if no ship is selected, as the row is hidden then. If some of
    /// several ships are lost, all buttons keep their places, even for the last ship: the player may be about to press one.
    /// </summary>
    private void OnSPSelectChange()
    {
        var selectionManager = SPSelectManager.Instance;
        if (SPSelectState == SPSelectStateEnum.Multiple && selectionManager.HasSelected()
            && IsLoss(selectionManager.GetSelectedSPs()))
        {
            buttonRow.ForEach(static button => ((OCMBaseSkillBtn)button).RefreshDevices());
            if (selectionManager.GetSingleSelectedSP() is { } lastShip)
            {
                selectedShips.RemoveAll(ship => ship != lastShip); // selecting it again shows its own row
            }

            return;
        }

        selectedShips.Clear();
        selectedShips.AddRange(selectionManager.GetSelectedSPs());
        if (!selectionManager.HasSelected())
        {
            return;
        }

        if (selectionManager.GetSPSelectState() != SPSelectState)
        {
            ClearSkillButtons();
            SPSelectState = selectionManager.GetSPSelectState();
        }

        buttonRow.Clear();
        m_skillStartIndex = 0;
        if (selectionManager.GetSingleSelectedSP() is { } ship)
        {
            HideOtherButtons([]);
            SPSelectSingle(ship);
        }
        else
        {
            SPSelectMultiple();
            HideOtherButtons(buttonRow); // keeps shown buttons pressed: when a ship is lost, the others can still aim
        }

        MoreBtnState();
    }

    /// <summary>True if the selection consists of those ships of the row that are left, and some were lost.</summary>
    private bool IsLoss(List<Spaceship> selected) => selectedShips.Exists(static ship => !ship.IsInNormalState())
        && selected.TrueForAll(selectedShips.Contains)
        && selectedShips.TrueForAll(ship => !ship.IsInNormalState() || selected.Contains(ship));

    private void HideOtherButtons(List<OperCommandBaseSkillBtn> shownButtons)
    {
        foreach (var button in m_OCBSkillBtnDic.Values)
        {
            if (!shownButtons.Contains(button))
            {
                button.ShowOrHide(false);
            }
        }
    }

    /// <summary>Shows weapons before other devices, like the row of several ships.</summary>
    private void SPSelectSingle(Spaceship ship)
    {
        var devices = ship.GetTacticalDevicesSortByDeviceSubType() ?? [];
        foreach (var device in devices)
        {
            if (!IsHidden(device.m_deviceRData.m_subType))
            {
                var button = (OCSBaseSkillBtn)GetOrCreateButton(device);
                button.Init(ship, device);
                button.ShowOrHide(true);
                button.SetCoolDownImg(isLastOne: buttonRow.Count == 0);
                buttonRow.Add(button);
            }
        }

        background?.Enabled = buttonRow.Count > 0;
        ship.ClearSTH();
        HideSkillDesc();
        AutoUseState();
    }

    private void SPSelectMultiple()
    {
        background?.Enabled = true;
        var groups = m_deviceSubTypes.Where(static subType => !IsHidden(subType))
            .Select(SPSelectManager.Instance.GetTacticalDevicesByDeviceSubType)
            .OfType<List<TacticalDevice>>().Where(static group => group.Count > 0)
            .OrderBy(static group => GetDeviceSkillType(group[0].m_deviceRData.m_subType))
            .ThenByDescending(static group => group.Count);
        foreach (var group in groups)
        {
            var button = (OCMBaseSkillBtn)GetOrCreateButton(group[0]);
            button.Init(group);
            buttonRow.Add(button);
        }

        SPSkillBtnState();
    }

    private void SPSkillBtnState()
    {
        for (var i = 0; i < buttonRow.Count; i++)
        {
            buttonRow[i].ShowOrHide(i >= m_skillStartIndex && i < m_skillStartIndex + m_showSkillNumMax);
            buttonRow[i].SetCoolDownImg(isLastOne: i == m_skillStartIndex);
        }

        btnRight?.IsInteractable = m_skillStartIndex > 0;
    }

    /// <summary>Shows the next page, or the first one after the last.</summary>
    private void OnClickLeft()
    {
        m_skillStartIndex += m_showSkillNumMax;
        m_skillStartIndex = m_skillStartIndex < buttonRow.Count ? m_skillStartIndex : 0;
        SPSkillBtnState();
    }

    private void OnClickRight()
    {
        if (m_skillStartIndex > 0)
        {
            m_skillStartIndex -= m_showSkillNumMax;
            SPSkillBtnState();
        }
    }

    private void MoreBtnState()
    {
        moreSkill?.Owner.Active = HasPages && !IsPreparing;
        if (HasPages)
        {
            var shownCount = Math.Min(buttonRow.Count - m_skillStartIndex, m_showSkillNumMax);
            moreSkill?.AnchoredPosition = new Vector2(-(ButtonStep * shownCount + MoreSkillGap), MoreSkillHeight);
        }
    }

    private void AutoUseState()
    {
        if (SPSelectManager.Instance.GetSingleSelectedSP() is { } ship)
        {
            foreach (var button in m_OCBSkillBtnDic.Values)
            {
                (button as OCSBaseSkillBtn)?.SetAutoUseActive(ship.GetIsAutoTriggerTacticalDevice());
            }
        }
    }

    private static bool IsHidden(DeviceSubTypeEnum subType) => BattleGuideManager.Instance.IsHideTactical((int)subType);

    /// <summary>
    /// Returns a button for a device's type that isn't in the row yet. Replaces an existing button that was made for another
    /// way of aiming.
    /// </summary>
    private OperCommandBaseSkillBtn GetOrCreateButton(TacticalDevice device)
    {
        var launchType = device.m_deviceRData.m_tacticalLaunchType;
        var key = (device.m_deviceRData.m_subType, Number: 0);
        OperCommandBaseSkillBtn? button;
        while (m_OCBSkillBtnDic.TryGetValue(key, out button) && buttonRow.Contains(button))
        {
            key.Number++;
        }

        if (button?.TacticalLaunchType == launchType)
        {
            return button;
        }

        if (button is not null)
        {
            button.ShowOrHide(false);
            Release(button);
        }

        return m_OCBSkillBtnDic[key] = SPSelectState == SPSelectStateEnum.Single
            ? OCSSkillBtnFactory.GetOCSSkillBtn(this, launchType)
            : OCMSkillBtnFactory.GetOCMSkillBtn(this, launchType);
    }

    private static void Release(OperCommandBaseSkillBtn button)
    {
        if (button is OCSBaseSkillBtn single)
        {
            OCSSkillBtnFactory.Release(single);
        }
        else if (button is OCMBaseSkillBtn multiButton)
        {
            OCMSkillBtnFactory.Release(multiButton);
        }
    }

    private void ClearSkillButtons()
    {
        foreach (var button in m_OCBSkillBtnDic.Values)
        {
            button.ShowOrHide(false);
            Release(button);
        }

        m_OCBSkillBtnDic.Clear();
        buttonRow.Clear();
    }
}
