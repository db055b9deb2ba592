/*
 * Runs agents in an AvoidanceWorld frame by frame and checks how near they come and how steadily
 * they steer. Add creates an agent with a radius of 50 and a speed of 40. Simulate lets agents
 * follow the computed velocity at once, while MoveSlowly makes ships turn gradually towards it and
 * reports their real velocity back. Tests read Velocity as the course the world wants and
 * ActualVelocity as the one flown. xUnit creates the class anew for each test case, so the worlds
 * are separate.
 */
using System.Numerics;

namespace FleetEngine.Tests;

/// <summary>Collision avoidance between agents whose courses cross.</summary>
public sealed class AvoidanceTests
{
    private const float Frame = 1f / 30f;

    private readonly AvoidanceWorld world = new();

    [Theory]
    [InlineData(2)]
    [InlineData(4)]
    [InlineData(8)]
    [InlineData(12)]
    public void CrossingAgentsArriveWithoutTouching(int count)
    {
        for (var i = 0; i < count; i++)
        {
            // The agents stand evenly on a circle of radius 600 and head for the opposite point,
            // so the straight courses all meet in the centre. With four agents they start at 0,
            // 90, 180 and 270 degrees.
            var position = Vector3.Transform(new Vector3(0, 0, 600), Maths.Euler(0, 360f * i / count, 0));
            Add(position, -position);
        }

        var minDistance = Simulate(seconds: 60);

        // Two radii of 50 make 100, so an overlap of up to 5 is tolerated. The straight way of
        // 1200 takes 30 seconds, which leaves as long again for detours.
        Assert.True(minDistance > 95f, $"Two came as near as {minDistance}.");
        Assert.All(world.Agents, static agent => Assert.True(Vector3.Distance(agent.Position, agent.Target) < 5f));
    }

    /// <summary>Ships turn slowly, so a course that changes often would leave them wavering.</summary>
    [Fact]
    public void CrowdedAgentsRarelyChangeCourse()
    {
        for (var i = 0; i < 16; i++)
        {
            // A 4 by 4 grid with gaps of 10 between the radii. Rows and columns are swapped and
            // mirrored at the target: agent 1 goes from (110, 0, 0) to (900, 0, 790), so the
            // courses cross.
            Add(new Vector3(i % 4 * 110, 0, i / 4 * 110), new Vector3(900 - i / 4 * 110, 0, 900 - i % 4 * 110));
        }

        var (courseChanges, previousCourses) = (0, new Vector3[16]);
        for (var step = 0; step < 600; step++)
        {
            // A duration of one frame makes Simulate advance exactly one step, so 600 steps are 20
            // seconds.
            Simulate(Frame);
            for (var i = 0; i < 16; i++)
            {
                var course = world.Agents[i].Velocity;
                // Only a turn of more than 8 degrees within one frame counts, so gradual steering
                // is ignored.
                courseChanges += Maths.Angle(course, previousCourses[i]) > 8f ? 1 : 0;
                previousCourses[i] = course;
            }
        }

        Assert.True(courseChanges < 100, $"{courseChanges} changes of course.");
    }

    /// <summary>The ships fly towards each other, as in a fight.</summary>
    [Fact]
    public void SlowShipsKeepTheSideOnWhichTheyPass()
    {
        // The default targets are replaced in the loop before the world first advances. The offset
        // of 60 in Z is less than two radii, so one ship has to give way.
        var ships = new[] { Add(new Vector3(-400, 0, 0), default), Add(new Vector3(400, 0, 60), default) };
        var (courseChanges, previousCourse) = (0, Vector3.Zero);
        for (var time = 0f; time < 6f; time += Frame)
        {
            ships[0].SetTarget(ships[1].Position, 40f, 40f);
            ships[1].SetTarget(ships[0].Position, 40f, 40f);
            MoveSlowly(ships);
            // This measures the course the world asks for, not the slow turn that the ship makes.
            courseChanges += Maths.Angle(ships[0].Velocity, previousCourse) > 8f ? 1 : 0;
            previousCourse = ships[0].Velocity;
        }

        Assert.True(courseChanges < 4, $"{courseChanges} changes of course.");
    }

    /// <summary>The target moves behind the ship from its left to its right. The ship must go on turning to the left.</summary>
    [Fact]
    public void SlowShipKeepsItsTurnDirection()
    {
        var ship = Add(default, new Vector3(-60, 0, -400));
        (ship.TurnSpeed, ship.ActualVelocity) = (10f, new Vector3(0, 0, 40));
        world.Advance(Frame * 2);
        var firstVelocity = ship.Velocity;
        ship.SetTarget(new Vector3(60, 0, -400), 40f, 40f);
        world.Advance(Frame * 2);

        // Left is negative X here. The second course must nearly equal the first, although the
        // target now lies at X = 60.
        Assert.True(
            firstVelocity.X < 0f && Vector3.Distance(firstVelocity, ship.Velocity) < 0.1f,
            $"{firstVelocity}, then {ship.Velocity}");
        // The course must lie less than a quarter turn from the flown one, so the ship isn't told
        // to reverse at once.
        Assert.True(Maths.Angle(firstVelocity, ship.ActualVelocity.Value) < 90f);
    }

    /// <summary>The others fly on beside the ship, so there is little room for a turn.</summary>
    [Fact]
    public void ShipTurnsBackBesideOthers()
    {
        // The ships are 115 apart, which leaves 15 between neighbouring radii. Only the middle one
        // gets a target behind it.
        var ships = new[] { -115f, 0f, 115f }.Select(x => Add(new Vector3(x, 0, 0), new Vector3(x, 0, 9000))).ToArray();
        ships[1].SetTarget(new Vector3(0, 0, -300), 40f, 40f);
        ships[1].MustTurnBack = true;
        Array.ForEach(ships, static ship => ship.ActualVelocity = new Vector3(0, 0, 40));
        for (var time = 0f; time < 20f; time += Frame)
        {
            MoveSlowly(ships);
        }

        Assert.True(ships[1].ActualVelocity!.Value.Z < 0f, $"At {ships[1].Position}, flying {ships[1].ActualVelocity}.");
    }

    /// <summary>Later the ship flies on another course, so collisions that would follow then must not prevent the turn.</summary>
    [Fact]
    public void ShipTurnsRoundIfOthersAreNearOnlyAfterTheTurn()
    {
        // The others start 200 behind and 190 to the sides, and fly forwards past the middle ship,
        // whose target is behind it.
        var positions = new Vector3[] { new(-190, 0, -200), default, new(190, 0, -200) };
        var ships = Array.ConvertAll(positions, position => Add(position, position with { Z = 9000 }));
        ships[1].SetTarget(new Vector3(0, 0, -300), 40f, 40f);
        foreach (var ship in ships)
        {
            (ship.TurnSpeed, ship.TimeHorizon, ship.ActualVelocity) = (40f, 10f, new Vector3(0, 0, 40));
        }

        world.Advance(Frame * 2);
        Assert.Equal(80f, Maths.Angle(ships[1].Velocity, Vector3.UnitZ), 1f);
    }

    /// <summary>The ships overlap: their avoidance radius was reduced so that they could pass each other.</summary>
    [Fact]
    public void OverlappingShipsSeparateWithoutTurningBack()
    {
        // The ships are about 20.6 apart. That is more than the two radii of 4 together, but less
        // than the two body radii of 15, so only the bodies overlap.
        var ships = new[] { Add(default, new Vector3(0, 0, 900)), Add(new Vector3(20, 0, 5), new Vector3(0, 0, 900)) };
        foreach (var ship in ships)
        {
            (ship.Radius, ship.BodyRadius) = (4f, 15f);
        }

        for (var time = 0f; time < 5f; time += Frame)
        {
            MoveSlowly(ships);
            Assert.All(ships, static ship => Assert.True(ship.Velocity.Z > 0f));
        }

        Assert.True(Vector3.Distance(ships[0].Position, ships[1].Position) > 29f);
    }

    [Fact]
    public void AgentsWithoutCollisionMaskFlyStraight()
    {
        var firstAgent = Add(new Vector3(-300, 0, 0), new Vector3(300, 0, 0));
        var secondAgent = Add(new Vector3(300, 0, 0), new Vector3(-300, 0, 0));
        (firstAgent.CollidesWith, secondAgent.CollidesWith) = (0, 0);
        // Head-on and without avoidance, the gap shrinks by about 1.33 with each agent's move, so
        // one measurement falls below 1.
        Assert.True(Simulate(seconds: 20) < 1f);
    }

    [Fact]
    public void AgentAvoidsAloneWhenTheOtherKeepsItsCourse()
    {
        var unavoidingAgent = Add(new Vector3(-300, 0, 0), new Vector3(300, 0, 0));
        Add(new Vector3(300, 0, 0), new Vector3(-300, 0, 0));
        unavoidingAgent.CollidesWith = 0;
        Assert.True(Simulate(seconds: 30) > 95f);
        // The agent with an empty mask must not leave its line at all, so the other one alone
        // makes the distance.
        Assert.Equal(0f, unavoidingAgent.Position.Z);
    }

    /// <summary>Moves ships for a frame. They take seconds to turn to the avoidance course.</summary>
    private void MoveSlowly(AvoidanceAgent[] ships)
    {
        foreach (var ship in ships)
        {
            ship.TurnSpeed = 10f;
            // Each frame covers 1/150 of the difference to the wanted velocity. Normalizing
            // afterwards restores the speed of 40, which blending two directions would reduce.
            var velocity = Vector3.Lerp(ship.ActualVelocity ?? ship.Velocity, ship.Velocity, Frame / 5f);
            ship.ActualVelocity = Maths.Normalize(velocity) * 40f;
            ship.Position += ship.ActualVelocity.Value * Frame;
        }

        // The world advances after the move, so the ships steer by the course computed in the
        // frame before.
        world.Advance(Frame);
    }

    private AvoidanceAgent Add(Vector3 start, Vector3 target)
    {
        var agent = new AvoidanceAgent { Position = start, Radius = 50f };
        agent.SetTarget(target, desiredSpeed: 40f, maxSpeed: 40f);
        world.Add(agent);
        return agent;
    }

    /// <summary>Moves all agents and returns the smallest distance between any two.</summary>
    private float Simulate(float seconds)
    {
        var minDistance = float.PositiveInfinity;
        for (var time = 0f; time < seconds; time += Frame)
        {
            world.Advance(Frame);
            foreach (var agent in world.Agents)
            {
                // Distances are taken after each single move, while later agents still stand at
                // their old places. At least two agents are needed, because Min throws on an empty
                // sequence.
                agent.Position += agent.GetDisplacement(Frame);
                minDistance = MathF.Min(minDistance, world.Agents.Where(other => other != agent)
                    .Min(other => Vector3.Distance(other.Position, agent.Position)));
            }
        }

        return minDistance;
    }
}
