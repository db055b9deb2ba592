/*
 * Checks camera paths on their own and as driven by an animator. The path tests query a CameraPath
 * directly by a parameter from 0 to 1, without running frames. The animator test advances time
 * through the test host, whose frames take the given number of seconds, and collects path events
 * and the finish in one list so that their order is checked too. xUnit creates a new instance of
 * the class for each test, so each has its own host, disposed afterwards.
 */
using System.Numerics;

namespace FleetEngine.Tests;

public sealed class CameraPathTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();

    public void Dispose() => host.Dispose();

    /// <summary>Path with a corner: 30 units forward, then 30 to the right, with the camera turning right.</summary>
    private static CameraPath CreateCornerPath(float lastSpeed = 10f)
    {
        var path = new SceneObject("path").AddComponent<CameraPath>();
        path.Points =
        [
            new CameraPathPoint(),
            new CameraPathPoint { Position = new Vector3(0, 0, 30), Rotation = new Vector3(0, 45, 0) },
            new CameraPathPoint
            {
                Position = new Vector3(30, 0, 30), Rotation = new Vector3(0, 90, 0), Speed = lastSpeed,
            },
        ];
        return path;
    }

    [Fact]
    public void CameraPathIsParametrisedByLength()
    {
        var path = CreateCornerPath();
        // The straight legs add up to 60, and the curve through the corner is a little longer. All
        // points have speed 10 here, so the duration is simply a tenth of the length.
        Assert.InRange(path.Length, 60f, 66f);
        Assert.Equal(path.Length / 10f, path.Duration, 3);
        path.Transform.Position = new Vector3(0, 5, 0);
        // Points are relative to the path's object: raising it by 5 raises the sampled positions
        // by 5.
        Assert.Equal(new Vector3(0, 5, 0), path.PositionAt(0f));
        Assert.Equal(new Vector3(30, 5, 30), path.PositionAt(1f));
        Assert.True(Vector3.Distance(new Vector3(0, 5, 30), path.PositionAt(0.5f)) < 0.5f);
        Assert.Equal(45f, Maths.ToEuler(path.RotationAt(0.5f)).Y, 1);

        // Equal steps of the path parameter cover equal distances.
        for (var t = 0f; t < 0.95f; t += 0.1f)
        {
            var distance = Vector3.Distance(path.PositionAt(t), path.PositionAt(t + 0.01f));
            Assert.Equal(path.Length * 0.01f, distance, 1);
        }
    }

    [Fact]
    public void CameraPathWorksWithFewerThanTwoPoints()
    {
        var path = new SceneObject("path").AddComponent<CameraPath>();
        // Without points there is nothing to take a speed from, so it is 0. A single point gives
        // its own position and its default speed of 10, still with length 0.
        Assert.Equal((0f, Vector3.Zero, 0f), (path.Length, path.PositionAt(0.5f), path.SpeedAt(0.5f)));
        path.Points = [new CameraPathPoint { Position = Vector3.One }];
        Assert.Equal((0f, Vector3.One, 10f), (path.Length, path.PositionAt(0.5f), path.SpeedAt(0.5f)));
    }

    [Fact]
    public void CameraPathAnimatorMovesTurnsAndRaisesEvents()
    {
        var calls = new List<string>();
        var path = CreateCornerPath(lastSpeed: 30f);
        path.Events = [new CameraPathEvent { Name = "start" }, new CameraPathEvent { Name = "corner", Place = 0.5f }];
        path.EventReached += calls.Add;
        var camera = new SceneObject("camera").Transform;
        var ship = new SceneObject("ship").Transform;
        ship.Position = new Vector3(0, 0, 100);
        var animator = path.Owner.AddComponent<CameraPathAnimator>();
        animator.AnimatedObject = camera;
        (animator.Orientation, animator.OrientationTarget) = (PathOrientation.FollowTransform, ship);
        animator.Finished += () => calls.Add("finished");

        animator.Play();
        host.RunFrames(1, 1);
        // One second at speed 10 covers 10 units, and Place is the covered share of the length.
        Assert.Equal(10f / path.Length, animator.Place, 2);
        Assert.True(Vector3.Dot(camera.Forward, Vector3.Normalize(ship.Position - camera.Position)) > 0.9999f);
        animator.Pause();
        host.RunFrames(1, 10);
        // Ten seconds pass while paused. They would have been enough to reach the corner, so its
        // absence shows that the animator stood still.
        Assert.Equal(["start"], calls);
        animator.Play();
        host.RunFrames(1, 2.5);
        // The corner lies at half the length, 30 to 33 units along. Play has now run for 3.5
        // seconds, about 35 units, so the corner is passed but the end is not. Resuming doesn't
        // raise "start" again.
        Assert.Equal(["start", "corner"], calls);
        host.RunFrames(1, 3);
        Assert.Equal(["start", "corner", "finished"], calls);
        Assert.Equal((false, new Vector3(30, 0, 30)), (animator.IsPlaying, camera.Position));

        animator.Orientation = PathOrientation.AlongPath;
        // Play after the finish begins again at the first point, where the path still runs nearly
        // straight along Z.
        animator.Play();
        host.RunFrames(1, 0.1);
        Assert.True(Vector3.Dot(camera.Forward, Vector3.UnitZ) > 0.95f);
        animator.Stop();
        // Stop returns to the beginning, whereas playing after Pause went on from where it was.
        Assert.Equal((false, 0f), (animator.IsPlaying, animator.Place));
    }
}
