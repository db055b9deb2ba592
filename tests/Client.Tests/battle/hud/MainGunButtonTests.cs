using FleetClient.Testing;
using FleetEngine;
using PB;
using static FleetClient.Tests.Battles.FieldFingers;

namespace FleetClient.Tests.Battles;

/// <summary>The buttons of a ship with two main guns. The ship stops while one of them is pressed.</summary>
public sealed class MainGunButtonTests : IDisposable
{
    private const int Gunship = 2031, Gun = 1101, Target = 2103;

    private readonly FieldFingers fingers = new(BuildFight());
    private readonly OperCommandSkillCtrlPanel panel;
    private readonly TacticalDevice gun = Own[0].GetTacticalDevices()![0], other = Own[0].GetTacticalDevices()![1];

    public MainGunButtonTests()
    {
        panel = new OperCommandSkillCtrlPanel(BattleResManager.Instance.GetResGOInstanceByRNF(
            "Assets/Res/Prefab/UI/Battle/SkillCtrl.prefab", UiKit.Canvas("HUD").Transform)!.Transform);
        panel.ShowOrHide(true);
        Own[0].SetAIEnable(false);
        gun.StopCD();
        other.StopCD();
        SPSelectManager.Instance.SetOneSelectedSP(Own[0].EntityId);
        Run();
    }

    private static bool IsAiming => Own[0].IsInState(SpaceshipStateIdEnum.FightMainArtillery);

    public void Dispose()
    {
        panel.Destroy();
        fingers.Dispose();
    }

    [Fact]
    public void ShortPressThatLeavesTheButtonIsCancelled()
    {
        Press();
        Assert.True(IsAiming);
        fingers.Touch(At(Own[0].Position));
        fingers.Lift();
        Assert.True(gun.IsCDFinish());
        Assert.False(IsAiming);

        Press();
        fingers.Lift();
        Assert.False(gun.IsCDFinish());
        Assert.True(IsAiming);
    }

    /// <summary>The window system then reports that the mouse button was released.</summary>
    [Fact]
    public void LosingTheFocusCancelsAiming()
    {
        Press();
        Run(6);
        CommonEvents.Paused.Raise(true);
        fingers.Lift();
        Run();
        Assert.True(gun.IsCDFinish());
        Assert.False(IsAiming);
    }

    [Fact]
    public void EachGunHasItsOwnButton()
    {
        Press();
        fingers.Lift();
        Assert.Equal((false, true), (gun.IsCDFinish(), other.IsCDFinish()));

        Press(1);
        fingers.Lift();
        Assert.False(other.IsCDFinish());

        // Lessons do this before the player uses a device.
        Own[0].StopTacticalDeviceCD(DeviceSubTypeEnum.TacticalMainArtillery);
        Assert.Equal((true, true), (gun.IsCDFinish(), other.IsCDFinish()));

        // Several selected ships share a button, which shows whether this ship has a gun that can fire.
        Press(1);
        fingers.Lift();
        var shared = OCMSkillBtnFactory.GetOCMSkillBtn(panel, gun.m_deviceRData.m_tacticalLaunchType);
        shared.Init([gun, other]);
        Assert.True(panel.Root!.FindRecursive("StateDeviceTog1")!.GetComponent<ToggleCus>()!.IsOn);
        OCMSkillBtnFactory.Release(shared);
    }

    private static S2CFightEnter BuildFight()
    {
        var (fight, second) = (Build(), Build().ship[0].device[0]);
        second.@base!.entityId = ++fight.maxEntityId;
        fight.ship[0].device.Add(second);
        return fight;

        static S2CFightEnter Build() => TestFights.BuildFiringRange(Gunship, Gun, Target, roleId: 1);
    }

    private void Press(int place = 0)
    {
        var button = UiRect.Of(panel.Root!.Owner.GetComponentsInChildren<ButtonCus>()
            .Where(static one => one.Transform.Parent!.Name == $"OCSSkill_{(int)DeviceSubTypeEnum.TacticalMainArtillery}")
            .ElementAt(place).Owner);
        fingers.Touch(button.ToScreen(button.Rect.Center, null));
        panel.Update();
    }

    private void Run(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            fingers.Run(1f / 30);
            panel.Update();
        }
    }
}
