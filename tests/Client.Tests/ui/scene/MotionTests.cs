/*
 * Runs small animation components with chosen time steps and compares their transforms, materials
 * and active objects with values worked out by hand. A test builds its component on a bare scene
 * object, sets the public fields and lets the host run frames. The step is passed to RunFrames
 * where timing matters, so 4 frames of 0.25 make one second.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests.Ui;

/// <summary>Small animations of scenes and panels.</summary>
public sealed class MotionTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();

    public void Dispose() => host.Dispose();

    [Fact]
    public void TextPulsesWithItsShadow()
    {
        var text = new SceneObject("text").AddComponent<ContinueTweenText>();
        var shadow = text.Owner.AddComponent<SoftShadow>();
        // One second takes the pulse to its peak and another brings it back, for the scale and the
        // shadow together.
        host.RunFrames(4, 0.25);
        Assert.Equal((1.05f, 0.8f), (text.Transform.LocalScale.X, shadow.Spread));
        host.RunFrames(4, 0.25);
        Assert.Equal((1f, 0f), (text.Transform.LocalScale.X, shadow.Spread));
    }

    [Fact]
    public void RowItemsBounceOneAfterAnother()
    {
        var canvas = UiKit.Canvas("canvas");
        // The row starts inactive so that its items and times are set before the component first
        // becomes active.
        var row = new SceneObject("row", canvas.Transform) { Active = false }.AddComponent<UIBeatTween>();
        row.m_childTS = [.. Enumerable.Range(0, 3).Select(i => UiRect.Of(new SceneObject($"{i}", row.Transform)))];
        (row.m_beginY, row.m_endY, row.m_intervalTime) = (0f, 10f, 0.4f);
        row.Owner.Active = true;
        // The second round shows that the bounce starts again with the first item.
        for (var round = 0; round < 2; round++)
        {
            for (var child = 0; child < 3; child++)
            {
                // An item's turn lasts 10 frames of 0.05 seconds. After six of them it is above 9
                // of its 10 units, and the remaining four lead to the next item's turn. FindIndex
                // would give -1 if no item were up.
                host.RunFrames(6, 0.05);
                Assert.Equal(child, Array.FindIndex(row.m_childTS, static rect => rect.AnchoredPosition.Y > 9f));
                host.RunFrames(4, 0.05);
            }
        }
    }

    /// <summary>
    /// 3725 seconds are 1 hour, 2 minutes and 5 seconds, shown as 01 02 05 and a final 0. 90000
    /// seconds are 25 hours, of which the whole day is dropped and 01 remains.
    /// </summary>
    [Theory]
    [InlineData(3725, "0 1 0 2 0 5 0")]
    [InlineData(90000, "0 1 0 0 0 0 0")]
    public void ScanShowsItsRemainingTime(long seconds, string expectedDigits)
    {
        var scanGroup = new SceneObject("scan").AddComponent<ScanColonyGroup>();
        scanGroup.m_group = [.. Enumerable.Range(0, 7).Select(static i =>
        {
            var digit = new SceneObject($"{i}").AddComponent<MeshRenderer>();
            // Each digit gets a material of its own, so that its texture offset can differ from
            // the others.
            digit.SharedMaterial = new Material(Shader.Find("Scene/Plain"));
            return digit;
        })];
        (scanGroup.scan, scanGroup.finish, scanGroup.ready) = (new("scan"), new("finish"), new("ready"));
        scanGroup.ScanReady();
        Assert.Equal((false, false, true), (scanGroup.scan.Active, scanGroup.finish.Active, scanGroup.ready.Active));

        var now = HeartBeatManager.Instance.ServerTpSec;
        scanGroup.StartScan(now, now + seconds, seconds);
        host.RunFrames();
        Assert.Equal((true, false, false), (scanGroup.scan.Active, scanGroup.finish.Active, scanGroup.ready.Active));
        // Turns the texture offset back into the digit it shows: an offset of 0.1 gives 2, and 0.9
        // gives 10, which wraps to 0. Rounding removes the float error first.
        var digits = scanGroup.m_group.Select(static digit =>
            (int)MathF.Round(digit!.Material!.GetTextureOffset("_Word").X * 10f + 1f) % 10);
        Assert.Equal(expectedDigits, string.Join(' ', digits));

        // This scan ended 2 seconds ago, so the finished state must appear without a countdown.
        scanGroup.StartScan(now - 9, now - 2, 7);
        host.RunFrames();
        Assert.Equal((false, true), (scanGroup.scan.Active, scanGroup.finish.Active));
    }

    [Fact]
    public void RotatorTurnsAndMoverMovesItsObject()
    {
        var sceneObject = new SceneObject("thing");
        var rotator = sceneObject.AddComponent<Rotator>();
        (rotator.speed, rotator.ForwardX, rotator.ReverseX, rotator.ReverseY) = (90f, true, true, true);
        var mover = sceneObject.AddComponent<Artobj_MoveTurn>();
        (mover.MoveSpeed, mover.RotateSpeed, mover.y) = (4f, 45f, 2f);
        host.RunFrames(4, 0.25);
        // ForwardX and ReverseX cancel out. The rotator turns Y by -90 in one second and the mover
        // by 45, which leaves -45, read as 315.
        Assert.Equal(315f, sceneObject.Transform.LocalEuler.Y, 0.01f);
        // The object has moved 4 units along the world's X axis, although it was turning
        // meanwhile.
        Assert.Equal((new Vector3(4f, 0f, 0f), new Vector3(1f, 3f, 1f)),
            (sceneObject.Transform.Position, sceneObject.Transform.LocalScale));
    }
}
