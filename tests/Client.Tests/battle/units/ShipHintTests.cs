using System.Numerics;
using FleetEngine;
using static FleetClient.SPAuxiliaryHintStateEnum;
using static FleetClient.Tests.Battles.FieldFingers;

namespace FleetClient.Tests.Battles;

/// <summary>Range and target indicators of ships in a running battle.</summary>
public sealed class ShipHintTests : IDisposable
{
    private readonly FieldFingers fingers = new();

    public void Dispose() => fingers.Dispose();

    /// <summary>Attacker id -1 removes the mark even if ships still attack.</summary>
    [Fact]
    public void TargetStaysMarkedUntilTheLastAttackerLeavesIt()
    {
        var (enemy, marked) = (Enemies[0], new List<SPAuxiliaryHintStateEnum>());
        foreach (var (state, attacker) in ((SPAuxiliaryHintStateEnum, int)[])
            [(SelectedTargetSP, 1), (SelectedTargetSP, 2), (None, 1), (SelectedTargetSP, 3), (None, 2), (None, 3),
            (SelectedTargetSP, 1), (SelectedTargetSP, 2), (None, -1), (None, 1), (None, 2), (SelectedTargetSP, 1), (None, 1)])
        {
            enemy.SetSPAuxiliaryHintState(state, attacker);
            marked.Add(enemy.GetSPAuxiliaryHintState());
        }

        Assert.Equal(
            [.. Enumerable.Repeat(SelectedTargetSP, 5), None, SelectedTargetSP, SelectedTargetSP, None, None, None,
            SelectedTargetSP, None], marked);
    }

    /// <summary>An indicator that is already visible keeps its size. The pointer's line starts at the ship.</summary>
    [Fact]
    public void DeviceHintShowsRangeAndImpactArea()
    {
        var ship = Own[0];
        ship.ShowOrHideSTHRange(true, 100f);
        ship.ShowOrHideSTHRange(true, 300f);
        ship.ShowSTHPointer(STHPointerTypeEnum.ExplodeImpactRadius, 40f);
        ship.UpdateSTHPointer(ship.Position + new Vector3(0f, 0f, -50f), isShowTargetLight: false, isShowExplosionRadius: true);
        var hints = SceneObject.Find($"SkillTriggerHint_SPEI({ship.EntityId})")!.Transform;
        Assert.Equal(new Vector3(200f), hints.FindRecursive(ResDefine.RN_AttackRange)!.LocalScale);
        Assert.Equal(new Vector3(40f), hints.FindRecursive("SelectLight_Pre")!.LocalScale);
        Assert.Equal(50f, hints.FindRecursive("line")!.LocalScale.Z, 3);
        Assert.Null(hints.FindRecursive("LineLight", includeInactive: false));
        ship.ClearSTH();
        Assert.Null(hints.FindRecursive("line", includeInactive: false));
    }

    /// <summary>The circle of the weapon range is hidden while a device is aimed, and then continues to grow.</summary>
    [Fact]
    public void WeaponRangeOfASelectedShipGrowsIntoView()
    {
        var ship = Own[0];
        SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
        var circle = SceneObject.Find($"SPAuxiliaryHint_SPEI({ship.EntityId})")!.Transform
            .FindRecursive(ResDefine.RN_MaxNormalDeviceShootRange)!;
        ship.ShowOrHideSTHRange(true, 100f);
        Enemies[0].ClearSTH();
        Assert.False(circle.Owner.Active);
        ship.ClearSTH();
        fingers.Run(0.1f);
        var whole = ship.GetMaxNDUpperLimitShootRange() * 2;
        Assert.InRange(circle.LocalScale.X, whole * 0.1f, whole * 0.5f);
        fingers.Run(0.5f);
        Assert.Equal(whole, circle.LocalScale.X);

        // It stays horizontal when the ship rolls.
        ship.Rotation = Maths.Euler(0, 40, 30);
        fingers.Run(0.03f);
        Assert.Equal(1, circle.Up.Y, 3);
    }
}
