using FleetClient.LocalServer;
using FleetClient.Tests.Boot;
using PB;

namespace FleetClient.Tests.Battles;

public sealed class RecordedBattleTests
{
    /// <summary>One with torpedoes and beams, one in which enemies come later, and one with all of them there at once.</summary>
    [Theory]
    [InlineData(10001, 7)]
    [InlineData(10002, 1)]
    [InlineData(10010, 7)]
    public void ARecordedBattleEndsAsItWasFought(int battleId, int seed)
    {
        using var trial = new SeededBattle(SampleContent.Package);
        LogData? record = null;
        trial.Fight(battleId, seed, log => record = log);
        var (ships, asteroids) = (trial.ShipsLeft, trial.AsteroidsLeft);
        Assert.Contains(ships, static ship => ship.Contains(": 0 "));

        trial.Replay(RecordFile.Read(RecordFile.Write(record!)));
        Assert.Equal(ships, trial.ShipsLeft);
        Assert.Equal(asteroids, trial.AsteroidsLeft);
    }

    /// <summary>One would never end, and the other fill the memory.</summary>
    [Fact]
    public void WhatNoBattleLeavesBehindIsRefused()
    {
        var file = RecordFile.Write(
            new LogData { enterData = new S2CFightEnter(), frame = { new LogFrame { index = int.MaxValue } } });
        Assert.Contains("2147483647", Assert.Throws<InvalidDataException>(() => RecordFile.Read(file)).Message);
        Assert.Throws<InvalidDataException>(() => Orv.ZipHelper.UnzipBytes(file, most: 5));
    }
}
