using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests;

public sealed class UtilityTests
{
    [Fact]
    public void NumbersAndTimesConvert()
    {
        Assert.Equal((2, 0.25f), (MathUtil.ConvertToTenThousand(0.00011f), MathUtil.ConvertFromTenThousand(2500)));
        var place = MathUtil.V3ToDungeonPos(new Vector3(-1.7f, 5f, 2.9f));
        Assert.Equal((-1f, 2f, new Vector3(-1, 0, 2)), (place.x, place.y, MathUtil.DungeonPosToV3(place)));

        const long Hour = 3_600_000;
        Assert.Equal("01:02:03", TimeUtil.Convert2HourMinuteSecond(Hour + 123_000));
        Assert.Equal("61:00:00", TimeUtil.Convert2HourMinuteSecond(61 * Hour));
        Assert.Equal("02:03", TimeUtil.Convert2MinuteSecond(Hour + 123_000));
        Assert.Equal("900150983CD24FB0D6963F7D28E17F72", MD5Helper.CalcMD5("abc"));
    }

    [Theory]
    [InlineData(3, 10, "3 4")]
    [InlineData(5, 1, "")]
    [InlineData(-1, 1, "")]
    [InlineData(1, 0, "1")]
    public void GetRangeNonAllocCopiesPartOfAList(int index, int count, string expected)
    {
        var part = new List<int> { 9 };
        new List<int> { 0, 1, 2, 3, 4 }.GetRangeNonAlloc(part, index, count);
        Assert.Equal(expected, string.Join(' ', part));
    }

    [Fact]
    public void EncryptedBytesAreDecrypted()
    {
        var all = Enumerable.Range(0, 256).Select(static value => (byte)value).ToArray();
        var scrambled = UtilCS.EncryptByte([.. all]);
        Assert.NotEqual(all, scrambled);
        Assert.Equal(all, UtilCS.DecryptByte(scrambled));
    }

    [Fact]
    public void DragStartsWithAFastMoveAndEndsOnRelease()
    {
        using var host = TestHost.Create();
        var told = new List<string>();
        var drag = new LTDragComp(
            finger => told.Add($"begin {finger.Position.X}"),
            finger => told.Add($"drag {finger.Delta.X}"),
            _ => told.Add("end"));
        host.Engine.AddSystem(FramePhase.Update, () => drag.Update(Fingers.All));

        host.Input.Touch(0, 100, 100);
        host.RunFrames();
        foreach (var x in new[] { 102, 104, 108, 112, 113 })
        {
            host.Input.Touch(0, x, 100);
            host.RunFrames();
        }

        host.Input.Lift(0);
        host.RunFrames(3);
        Assert.Equal(["begin 100", "drag 12", "end"], told);
    }

    [Theory]
    [InlineData(60)]
    [InlineData(120)]
    public void DragThresholdIsIndependentOfTheFrameRate(int rate)
    {
        using var host = TestHost.Create();
        var steps = 0;
        var drag = new LTDragComp(_ => steps++, _ => steps++, null);
        host.Engine.AddSystem(FramePhase.Update, () => drag.Update(Fingers.All));
        for (var i = 0; i < 6; i++)
        {
            host.Input.Touch(0, 100f + i * 240f / rate, 100f);
            host.Engine.RunFrames(1, 1.0 / rate);
        }

        Assert.Equal(5, steps);
    }

    [Fact]
    public void FoldersMoveCompletelyButNotIntoThemselves()
    {
        using var host = TestHost.Create();
        string At(params string[] parts) => Path.Combine([host.Folders.Cache, .. parts]);
        Directory.CreateDirectory(At("from", "inner"));
        Directory.CreateDirectory(At("to"));
        File.WriteAllText(At("from", "both"), "new");
        File.WriteAllText(At("from", "inner", "deep"), "deep");
        File.WriteAllText(At("to", "both"), "old");

        UtilCS.CopyDirectory(At("from"), At("copy"));
        Assert.Equal("deep", File.ReadAllText(At("copy", "inner", "deep")));
        Assert.True(UtilCS.MoveFolder(At("from"), At("to"), isDeleteSourceFolder: true, isReplaceFile: false));
        Assert.Equal("old", File.ReadAllText(At("to", "both")));
        Assert.Equal("deep", File.ReadAllText(At("to", "inner", "deep")));
        Assert.False(Directory.Exists(At("from")));
        Assert.True(UtilCS.MoveFolder(At("copy"), At("to"), isDeleteSourceFolder: false, isReplaceFile: true));
        Assert.Equal("new", File.ReadAllText(At("to", "both")));

        Assert.False(UtilCS.MoveFolder(At("from"), At("to"), true, true));
        host.ExpectError("源目录不存在！");
        Assert.False(UtilCS.MoveFolder(At("to"), At("to"), true, true));
        host.ExpectError("into itself");
        Assert.Equal("new", File.ReadAllText(At("to", "both")));
    }
}
