/*
 * Checks small helpers by their visible results: number, position and time conversion, list
 * copying, encryption, drag detection and folder moves. The pure helpers are called directly,
 * while the drag and folder tests each create a TestHost for simulated touches, frames and a cache
 * folder. The drag detector runs as an update system there, so a touch takes effect only once
 * frames are run.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests;

public sealed class UtilityTests
{
    [Fact]
    public void NumbersAndTimesConvert()
    {
        // Conversion to ten-thousandths rounds up: 0.00011 gives 1.1, which becomes 2.
        Assert.Equal((2, 0.25f), (MathUtil.ConvertToTenThousand(0.00011f), MathUtil.ConvertFromTenThousand(2500)));
        var position = MathUtil.V3ToDungeonPos(new Vector3(-1.7f, 5f, 2.9f));
        // X and Z become the grid position, cut toward zero, so -1.7 gives -1 and not -2. The
        // height 5 is dropped and comes back as 0.
        Assert.Equal((-1f, 2f, new Vector3(-1, 0, 2)), (position.x, position.y, MathUtil.DungeonPosToV3(position)));

        const long Hour = 3_600_000;
        Assert.Equal("01:02:03", TimeUtil.Convert2HourMinuteSecond(Hour + 123_000));
        // Hours don't roll over into days, whereas the minute format below drops full hours.
        Assert.Equal("61:00:00", TimeUtil.Convert2HourMinuteSecond(61 * Hour));
        Assert.Equal("02:03", TimeUtil.Convert2MinuteSecond(Hour + 123_000));
        Assert.Equal("900150983CD24FB0D6963F7D28E17F72", MD5Helper.CalcMD5("abc"));
    }

    /// <summary>
    /// A range beyond the end is cut short, a start outside the list gives nothing, and a count of
    /// 0 still copies one element. The 9 already in the target must disappear in each case.
    /// </summary>
    [Theory]
    [InlineData(3, 10, "3 4")]
    [InlineData(5, 1, "")]
    [InlineData(-1, 1, "")]
    [InlineData(1, 0, "1")]
    public void GetRangeNonAllocCopiesPartOfAList(int index, int count, string expectedValues)
    {
        var range = new List<int> { 9 };
        new List<int> { 0, 1, 2, 3, 4 }.GetRangeNonAlloc(range, index, count);
        Assert.Equal(expectedValues, string.Join(' ', range));
    }

    [Fact]
    public void EncryptedBytesAreDecrypted()
    {
        var bytes = Enumerable.Range(0, 256).Select(static value => (byte)value).ToArray();
        // A copy is passed so that the expected bytes stay intact even if encryption works in
        // place.
        var encrypted = UtilCS.EncryptByte([.. bytes]);
        Assert.NotEqual(bytes, encrypted);
        Assert.Equal(bytes, UtilCS.DecryptByte(encrypted));
    }

    [Fact]
    public void DragStartsWithAFastMoveAndEndsOnRelease()
    {
        using var host = TestHost.Create();
        var events = new List<string>();
        var drag = new LTDragComp(
            finger => events.Add($"begin {finger.Position.X}"),
            finger => events.Add($"drag {finger.Delta.X}"),
            _ => events.Add("end"));
        host.Engine.AddSystem(FramePhase.Update, () => drag.Update(Fingers.All));

        host.Input.Touch(0, 100, 100);
        host.RunFrames();
        foreach (var x in new[] { 102, 104, 108, 112, 113 })
        {
            host.Input.Touch(0, x, 100);
            host.RunFrames();
        }

        host.Input.LiftFinger(0);
        host.RunFrames(3);
        // Steps of 2 are too slow to start a drag. The delta of 12 is the whole way from 100 to
        // 112, and the last step of 1 raises nothing.
        Assert.Equal(["begin 100", "drag 12", "end"], events);
    }

    [Theory]
    [InlineData(60)]
    [InlineData(120)]
    public void DragThresholdIsIndependentOfTheFrameRate(int frameRate)
    {
        using var host = TestHost.Create();
        var callCount = 0;
        var drag = new LTDragComp(_ => callCount++, _ => callCount++, null);
        host.Engine.AddSystem(FramePhase.Update, () => drag.Update(Fingers.All));
        for (var i = 0; i < 6; i++)
        {
            // This is 240 units per second: 4 per frame at 60 frames, but only 2 at 120. A limit
            // per frame would miss the second case. The first frame only touches down, which
            // leaves five moves.
            host.Input.Touch(0, 100f + i * 240f / frameRate, 100f);
            host.Engine.RunFrames(1, 1.0 / frameRate);
        }

        Assert.Equal(5, callCount);
    }

    [Fact]
    public void FoldersMoveCompletelyButNotIntoThemselves()
    {
        using var host = TestHost.Create();
        string GetPath(params string[] parts) => Path.Combine([host.Folders.Cache, .. parts]);
        Directory.CreateDirectory(GetPath("from", "inner"));
        Directory.CreateDirectory(GetPath("to"));
        File.WriteAllText(GetPath("from", "both"), "new");
        File.WriteAllText(GetPath("from", "inner", "deep"), "deep");
        File.WriteAllText(GetPath("to", "both"), "old");

        UtilCS.CopyDirectory(GetPath("from"), GetPath("copy"));
        Assert.Equal("deep", File.ReadAllText(GetPath("copy", "inner", "deep")));
        // The existing file is kept, yet the move succeeds and the source folder goes, including
        // the file that was not moved.
        Assert.True(UtilCS.MoveFolder(GetPath("from"), GetPath("to"), isDeleteSourceFolder: true, isReplaceFile: false));
        Assert.Equal("old", File.ReadAllText(GetPath("to", "both")));
        Assert.Equal("deep", File.ReadAllText(GetPath("to", "inner", "deep")));
        Assert.False(Directory.Exists(GetPath("from")));
        Assert.True(UtilCS.MoveFolder(GetPath("copy"), GetPath("to"), isDeleteSourceFolder: false, isReplaceFile: true));
        Assert.Equal("new", File.ReadAllText(GetPath("to", "both")));

        Assert.False(UtilCS.MoveFolder(GetPath("from"), GetPath("to"), true, true));
        host.ExpectError("源目录不存在！");
        // This must be refused before anything is deleted, because source and target are the same
        // folder.
        Assert.False(UtilCS.MoveFolder(GetPath("to"), GetPath("to"), true, true));
        host.ExpectError("into itself");
        Assert.Equal("new", File.ReadAllText(GetPath("to", "both")));
    }
}
