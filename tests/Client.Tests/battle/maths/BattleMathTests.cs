/*
 * Checks the battle's number conversions, direction sectors, angle steps and segment tests with
 * literal values, and then the entity type mapping and saved ship settings of BattleUtil. The
 * settings test writes values and reads them back by ship id, so the order of its calls matters.
 */
using System.Numerics;
using PB;
using static FleetClient.BattleMathf;

namespace FleetClient.Tests.Battles;

public sealed class BattleMathTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();

    public void Dispose() => host.Dispose();

    [Fact]
    public void NetworkValuesAreRoundedUp()
    {
        // Rounding up keeps a tiny positive value from becoming zero: 0.00001 is 0.1
        // ten-thousandths and gives 1, and 2.0001 seconds are 2000.1 milliseconds and give 2001.
        Assert.Equal((1, 1, 2001), (ConvertToTenThousand(0.00001f), SecondToMillisecond(0.0001f), SecondToMillisecond(2.0001f)));
        Assert.Equal((0.25f, 2f), (ConvertFromTenThousand(2500), MillisecondToSecond(2000)));
        // The draw is random, so a chance of zero is tried a hundred times.
        Assert.DoesNotContain(true, Enumerable.Range(0, 100).Select(static _ => CalProbabilityTenThousand(0)));
        // Without arguments the minimum is 0 and nothing is thrown.
        Assert.Equal((0f, -1f), (Min(), Min(2, -1, 3)));
    }

    [Theory]
    [InlineData(0, FourDirTypeEnum.Forward, DirTypeEnum.Forward)]
    [InlineData(29, FourDirTypeEnum.Forward, DirTypeEnum.Forward)]
    [InlineData(31, FourDirTypeEnum.Forward, DirTypeEnum.ForwardRight)]
    [InlineData(90, FourDirTypeEnum.Right, DirTypeEnum.BackRight)]
    [InlineData(-60, FourDirTypeEnum.Left, DirTypeEnum.ForwardLeft)]
    [InlineData(-149, FourDirTypeEnum.Back, DirTypeEnum.BackLeft)]
    [InlineData(151, FourDirTypeEnum.Back, DirTypeEnum.Back)]
    public void DirectionOfATargetIsClassified(float degrees, FourDirTypeEnum expectedFourWay, DirTypeEnum expectedSixWay)
    {
        // Zero degrees is the z axis and positive angles turn towards x, which is the right-hand
        // side.
        var (x, z) = MathF.SinCos(degrees * MathF.PI / 180);
        // The target is 700 units higher and the origin is shifted by 5, to show that height is
        // ignored and the offset is used.
        var target = new Vector3(5 + x * 40, 700, 5 + z * 40);
        Assert.Equal(expectedFourWay, FourDirJudge(target, new Vector3(5, 0, 5), Vector3.UnitZ));
        // The 30 is half the width of the front and back sectors in degrees: 29 is Forward and 31
        // is ForwardRight, -149 is BackLeft and 151 is Back.
        Assert.Equal(expectedSixWay, DirJudge(target, new Vector3(5, 0, 5), Vector3.UnitZ, 30));
    }

    [Fact]
    public void VerticalDirIsAtRightAnglesAndHorizontal()
    {
        // The zero vector has no direction but must still give a result of length 1. For (3, 9,
        // -4) the height is ignored, so the result is perpendicular to (3, 0, -4).
        foreach (var dir in new[] { Vector3.UnitX, Vector3.UnitZ, new Vector3(3, 9, -4), default })
        {
            var perpendicular = GetVerticalDir(dir);
            Assert.Equal(1, perpendicular.Length(), 1e-5f);
            Assert.Equal(0, Vector3.Dot(perpendicular, dir with { Y = 0 }), 1e-5f);
        }

        // A target at the origin's own position has no direction; it is classified as Left.
        Assert.Equal(FourDirTypeEnum.Left, FourDirJudge(default, default, Vector3.UnitZ));
        // Turns the short way by at most the step and does not wrap the result: from 0 towards 350
        // by 5 gives -5, not 355.
        Assert.Equal((10f, 350f, -5f), (MoveTowardsAngle(0, 20, 10), MoveTowardsAngle(355, 340, 5), MoveTowardsAngle(0, 350, 5)));
    }

    [Fact]
    public void SegmentIntersectionsAreFound()
    {
        Vector2 left = new(0, 5), right = new(10, 5), low = new(4, 0), high = new(4, 10);
        Assert.True(IsSegmentIntersectionWithSegment(left, right, low, high));
        Assert.Equal(new Vector2(4, 5), Inter(left, right, low, high));
        // The shortened segment ends at x = 3, before the vertical one at x = 4.
        Assert.False(IsSegmentIntersectionWithSegment(left, new Vector2(3, 5), low, high));
        // Segments on one line count as intersecting even with a gap between them, here 0 to 1 and
        // 5 to 6. Parallel segments on different lines do not.
        Assert.True(IsSegmentIntersectionWithSegment(default, Vector2.UnitX, new Vector2(5, 0), new Vector2(6, 0)));
        Assert.False(IsSegmentIntersectionWithSegment(default, Vector2.UnitX, Vector2.UnitY, Vector2.One));
    }

    [Theory]
    [InlineData(EntityType.Orv_Titan, EntityType.Orv_Spaceship)]
    [InlineData(EntityType.Orv_SpaceshipEnd, EntityType.Orv_SpaceshipEnd)]
    [InlineData(EntityType.Orv_ForceField, EntityType.Orv_Skill)]
    [InlineData(EntityType.Orv_Aerolite, EntityType.Orv_Element)]
    [InlineData(EntityType.Orv_Satellite, EntityType.Orv_Satellite)]
    public void EntityTypesMapToMainTypes(EntityType type, EntityType mainType) =>
        Assert.Equal(mainType, BattleUtil.ConvertEntityMainType(type));

    [Fact]
    public void ShipSettingsAreSavedById()
    {
        // Nothing is saved for ship 5 yet, so the fallback passed in comes back.
        Assert.Equal(BattleStyleTypeEnum.FrontKeepDis, BattleUtil.GetMoveModule(5, BattleStyleTypeEnum.FrontKeepDis));
        BattleUtil.SaveMoveModule(5, BattleStyleTypeEnum.MoveOnStandby);
        BattleUtil.SaveMoveModule(6, BattleStyleTypeEnum.Intelligent);
        BattleUtil.SaveMoveModule(0, BattleStyleTypeEnum.Intelligent);
        Assert.Equal(BattleStyleTypeEnum.MoveOnStandby, BattleUtil.GetMoveModule(5, default));
        // Saving under id 0 has no effect, so Intelligent is not returned.
        Assert.Equal(BattleStyleTypeEnum.MoveAround, BattleUtil.GetMoveModule(0, default));
        BattleUtil.SaveIsAutoTriggerTacticalDevice(5, true);
        Assert.True(BattleUtil.GetIsAutoTriggerTacticalDevice(5));
        // Ship 6 has a saved movement, but the automatic trigger is stored separately and is false
        // until set.
        Assert.False(BattleUtil.GetIsAutoTriggerTacticalDevice(6));
    }
}
