/*
 * Displays name, level, hit points and shield of one boss at a time. ShowBoss selects it, after a
 * ShipAdded event or a search among the enemy ships, and creates the widgets on first use. The bar
 * stays hidden until OnBattleStateChange finds the battle in the Fighting state and fades it in.
 * Update polls the values, and RefreshBossHp writes only those that differ from the cached ones.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Health bar of the enemy boss at the top of the screen. Visible for the whole battle.</summary>
public sealed class BattleBossHpComp
{
    /// <summary>The banner with the mission fades out in the same place at the same time.</summary>
    private const float FadeTime = 1f;

    private readonly UiRect? parentRTran;
    private Spaceship? shownBoss;
    private SceneObject? rootGO;
    private TextCus? txtName;
    private TextCus? txtLevel;
    private UiRect? levelGroup;
    private TextCus? txtHp;
    private SliderCus? bossHpSlider;
    private SliderCus? bossShieldSlider;

    /// <summary>Last displayed hit points; -1 if nothing was displayed yet.</summary>
    private int curStructureHp = -1;
    /// <summary>
    /// Last displayed shield fraction, with -1 used as for the hit points.
    /// </summary>
    private float shieldHpPercent = -1f;

    public BattleBossHpComp(UiRect? parentRTran)
    {
        this.parentRTran = parentRTran;
        AddOrRemoveListeners(isAdd: true);
        // Finds a boss that is already in the battle; later ones arrive through ShipAdded.
        ShowNextBoss();
    }

    /// <summary>A destroyed boss stays displayed, with an empty bar, until its explosion has ended.</summary>
    public void Update()
    {
        if (FrameOptimizeManager.Instance.m_is16Frame)
        {
            if (shownBoss is { } boss && !boss.IsExist() && !boss.IsInState(SpaceshipStateIdEnum.Dying))
            {
                ShowNextBoss();
            }

            RefreshBossHp();
        }
    }

    public void Destroy()
    {
        AddOrRemoveListeners(isAdd: false);
        EngineObject.Destroy(rootGO);
        (shownBoss, rootGO) = (null, null);
    }

    private static bool IsBoss(Spaceship ship) => ship.SpaceshipRData.m_isBoos;

    private void AddOrRemoveListeners(bool isAdd)
    {
        BattleEvents.ShipAdded.Listen(OnBattleAddSP, isAdd);
        BattleEvents.StateChanged.Listen(OnBattleStateChange, isAdd);
        BattleEvents.ShieldOpened.Listen(OnBattleShieldOpenOrClose, isAdd);
    }

    private void OnBattleAddSP(int shipId)
    {
        if (EntityManager.Instance.Get(shipId) is Spaceship ship && IsBoss(ship))
        {
            // Replaces the displayed boss even if that one is still alive.
            ShowBoss(ship);
        }
    }

    /// <summary>Shows the bar when the fight starts, or when a boss joins a running fight.</summary>
    private void OnBattleStateChange()
    {
        // The check for an inactive bar lets the fade start only once; further state changes find
        // it active and leave it alone.
        if (shownBoss is not null && rootGO is { Active: false } bossBar
            && BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting))
        {
            bossBar.Active = true;
            if (bossBar.GetComponent<CanvasGroup>() is { } group)
            {
                // The fade runs from the current alpha to 1, so it has to begin at 0.
                group.Alpha = 0f;
                group.FadeTo(1f, FadeTime).SetEase(Ease.InCubic);
            }
        }
    }

    private void OnBattleShieldOpenOrClose(int entityId, bool isShieldOpen)
    {
        // Without a displayed boss the right side is null and matches no ship.
        if (entityId == shownBoss?.EntityId)
        {
            bossShieldSlider?.Owner.Active = isShieldOpen;
            RefreshBossHp();
        }
    }

    /// <summary>Switches to another boss that is still in the battle, or hides the bar.</summary>
    private void ShowNextBoss()
    {
        if (SPManager.Instance.GetRivalrySPs(BattleRDataManager.Instance.m_ownSideCampId)
            ?.Find(static ship => IsBoss(ship) && ship.IsExist()) is { } boss)
        {
            ShowBoss(boss);
        }
        else
        {
            shownBoss = null;
            // Only hidden, so that ShowBoss can reuse the widgets for a later boss.
            rootGO?.Active = false;
        }
    }

    /// <summary>
    /// Resets the cached values to -1, so that RefreshBossHp writes the new boss's numbers even if
    /// they equal the previous boss's, for example 5000 hit points each. The widgets are filled
    /// before OnBattleStateChange may show them.
    /// </summary>
    private void ShowBoss(Spaceship boss)
    {
        (shownBoss, curStructureHp, shieldHpPercent) = (boss, -1, -1f);
        if (rootGO is null)
        {
            InitGO();
        }

        txtName?.text = boss.SpaceshipRData.m_shipName;
        txtLevel?.text = boss.SpaceshipRData.m_spLevel.ToString();
        levelGroup?.Owner.Active = boss.SpaceshipRData.m_spLevel > 0;
        bossShieldSlider?.Owner.Active = boss.IsOpenningShield();
        RefreshBossHp();
        OnBattleStateChange();
    }

    private void InitGO()
    {
        rootGO = BattleResManager.Instance.GetResGOInstanceByRNF(ResDefine.RNF_Battle_BossHp, parentRTran?.Transform);
        // Stays hidden until OnBattleStateChange shows it during a fight.
        rootGO?.Active = false;
        var widgets = rootGO?.GetComponent<UIReference>();
        txtName = widgets.Find<TextCus>("TxtName");
        txtLevel = widgets.Find<TextCus>("TxtLevel");
        levelGroup = widgets.Find<UiRect>("Level");
        txtHp = widgets.Find<TextCus>("TxtHp");
        bossHpSlider = widgets.Find<SliderCus>("BossHpSlider");
        bossShieldSlider = widgets.Find<SliderCus>("BossShieldSlider");
    }

    private void RefreshBossHp()
    {
        // A dying boss is still read as long as IsDestroy is false, so the bar can reach zero.
        if (shownBoss is not { IsDestroy: false } boss)
        {
            return;
        }

        // The var pattern always matches and just names the value. At 300 of 1200 hit points, the
        // text becomes 300/1200.
        if (boss.GetCurHp(SPHpTypeEnum.StructureHp) is var hp && hp != curStructureHp)
        {
            curStructureHp = hp;
            bossHpSlider?.Value = boss.GetHpPercent(SPHpTypeEnum.StructureHp);
            txtHp?.Write($"{hp}/{boss.GetMaxHp(SPHpTypeEnum.StructureHp)}");
        }

        // A closed shield isn't read; OnBattleShieldOpenOrClose hides its slider.
        if (boss.IsOpenningShield() && boss.GetHpPercent(SPHpTypeEnum.Shield) is var percent
            && percent != shieldHpPercent)
        {
            shieldHpPercent = percent;
            bossShieldSlider?.Value = percent;
        }
    }
}
