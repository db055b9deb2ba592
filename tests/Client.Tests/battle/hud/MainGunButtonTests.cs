/*
 * Tests firing main guns through their buttons, with a real panel and simulated touches. The fight
 * has one ship with two equal guns, both made ready by the constructor, so a cooldown that is no
 * longer finished proves a shot. Press leaves the finger down, and the test decides how the press
 * ends: lifted on the button, moved away or interrupted. Run advances battle and panel together.
 */
using FleetClient.Testing;
using FleetEngine;
using PB;
using static FleetClient.Tests.Battles.BattleTouchRig;

namespace FleetClient.Tests.Battles;

/// <summary>The buttons of a ship with two main guns. The ship stops while one of them is pressed.</summary>
public sealed class MainGunButtonTests : IDisposable
{
    private const int Gunship = 2031, Gun = 1101, Target = 2103;

    /// <summary>
    /// Must stay above the two guns: initialisers run in this order, and the guns are read from the
    /// ship that the rig creates.
    /// </summary>
    private readonly BattleTouchRig touchRig = new(BuildFight());
    private readonly OperCommandSkillCtrlPanel panel;
    private readonly TacticalDevice firstGun = Own[0].GetTacticalDevices()![0], secondGun = Own[0].GetTacticalDevices()![1];

    public MainGunButtonTests()
    {
        panel = new OperCommandSkillCtrlPanel(BattleResManager.Instance.GetResGOInstanceByRNF(
            "Assets/Res/Prefab/UI/Battle/SkillCtrl.prefab", UiKit.Canvas("HUD").Transform)!.Transform);
        panel.ShowOrHide(true);
        // Without its AI the ship fires no gun on its own, which would spoil the cooldown checks.
        Own[0].SetAIEnable(false);
        firstGun.StopCD();
        secondGun.StopCD();
        SPSelectManager.Instance.SetOneSelectedSP(Own[0].EntityId);
        Run();
    }

    private static bool IsAiming => Own[0].IsInState(SpaceshipStateIdEnum.FightMainArtillery);

    public void Dispose()
    {
        panel.Destroy();
        touchRig.Dispose();
    }

    [Fact]
    public void ShortPressThatLeavesTheButtonIsCancelled()
    {
        Press();
        Assert.True(IsAiming);
        // The finger slides from the button onto the ship before it lifts, so no shot may follow.
        // The second press lifts on the button and must fire.
        touchRig.Touch(ToScreen(Own[0].Position));
        touchRig.LiftFinger();
        Assert.True(firstGun.IsCDFinish());
        Assert.False(IsAiming);

        Press();
        touchRig.LiftFinger();
        Assert.False(firstGun.IsCDFinish());
        Assert.True(IsAiming);
    }

    /// <summary>The window system then reports that the mouse button was released.</summary>
    [Fact]
    public void LosingTheFocusCancelsAiming()
    {
        Press();
        // Holds the button for 6 frames, or 0.2 seconds, before the pause. The release that
        // follows must not count as a shot.
        Run(6);
        CommonEvents.Paused.Raise(true);
        touchRig.LiftFinger();
        Run();
        Assert.True(firstGun.IsCDFinish());
        Assert.False(IsAiming);
    }

    [Fact]
    public void EachGunHasItsOwnButton()
    {
        Press();
        touchRig.LiftFinger();
        Assert.Equal((false, true), (firstGun.IsCDFinish(), secondGun.IsCDFinish()));

        Press(1);
        touchRig.LiftFinger();
        Assert.False(secondGun.IsCDFinish());

        // Lessons do this before the player uses a device.
        Own[0].StopTacticalDeviceCD(DeviceSubTypeEnum.TacticalMainArtillery);
        Assert.Equal((true, true), (firstGun.IsCDFinish(), secondGun.IsCDFinish()));

        // Several selected ships share a button, which shows whether this ship has a gun that can fire.
        Press(1);
        touchRig.LiftFinger();
        var sharedButton = OCMSkillBtnFactory.GetOCMSkillBtn(panel, firstGun.m_deviceRData.m_tacticalLaunchType);
        sharedButton.Init([firstGun, secondGun]);
        // The first gun has just fired and the second too in turn; the toggle reflects the pair,
        // not one device alone.
        Assert.True(panel.Root!.FindRecursive("StateDeviceTog1")!.GetComponent<ToggleCus>()!.IsOn);
        OCMSkillBtnFactory.Release(sharedButton);
    }

    private static S2CFightEnter BuildFight()
    {
        // The range is built twice so that the added gun is an object of its own and not the first
        // one listed again.
        var (fight, addedGun) = (BuildRangeFight(), BuildRangeFight().ship[0].device[0]);
        // Incrementing first gives an unused id and keeps the maximum correct: with a maximum of
        // 10, the gun gets 11 and the maximum becomes 11.
        addedGun.@base!.entityId = ++fight.maxEntityId;
        fight.ship[0].device.Add(addedGun);
        return fight;

        static S2CFightEnter BuildRangeFight() => TestFights.BuildFiringRange(Gunship, Gun, Target, roleId: 1);
    }

    /// <summary>
    /// Puts a finger on the button's centre without lifting it. Both guns' buttons have parents of
    /// the same name, so the index picks one by its order in the hierarchy.
    /// </summary>
    private void Press(int gunIndex = 0)
    {
        var button = UiRect.Of(panel.Root!.Owner.GetComponentsInChildren<ButtonCus>()
            .Where(static control => control.Transform.Parent!.Name == $"OCSSkill_{(int)DeviceSubTypeEnum.TacticalMainArtillery}")
            .ElementAt(gunIndex).Owner);
        touchRig.Touch(button.ToScreen(button.Rect.Center, null));
        panel.Update();
    }

    private void Run(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            touchRig.Run(1f / 30);
            panel.Update();
        }
    }
}
