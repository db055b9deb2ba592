using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Shows the state of a colony scan: ready, in progress with the remaining time, or finished.</summary>
[Scripted]
public sealed class ScanColonyGroup : Component, IFrameUpdate
{
    private const float ColumnWidth = 0.1f;

    private static readonly PropertyId wordId = "_Word";

    /// <summary>
    /// One renderer per digit of hours, minutes and seconds. The texture contains the digits 1 to 9, then 0.
    /// </summary>
    [Authored]
    public Renderer?[] m_group = [];

    [Authored]
    public SceneObject? scan;

    [Authored]
    public SceneObject? finish;

    [Authored]
    public SceneObject? ready;

    private readonly int[] digits = new int[6];
    private long endTime;
    private long totalTime;
    private long shownTime = -1;

    /// <summary>Not used in C#; kept as part of the script API.</summary>
    public float percent { get; set; }

    public long m_beginTime { get; private set; }

    /// <summary>Starts the countdown. All times are in seconds; the first two are server times.</summary>
    public void StartScan(long beginTime, long endTime, long totalTime)
    {
        SetTimes(beginTime, endTime, totalTime);
        ready?.Active = false;
    }

    public void ScanReady()
    {
        SetTimes(0, 0, 0);
        Show(isScanning: false, isFinished: false);
        ready?.Active = true;
    }

    /// <summary>Hides everything, because the scan result is shown elsewhere.</summary>
    public void ScanReport()
    {
        SetTimes(0, 0, 0);
        Show(isScanning: false, isFinished: false);
        ready?.Active = false;
    }

    public void FrameUpdate()
    {
        if (endTime == 0 || totalTime == 0)
        {
            return;
        }

        var remaining = endTime - HeartBeatManager.Instance.ServerTpSec;
        Show(isScanning: remaining >= 0, isFinished: remaining < 0);
        if (remaining >= 0 && remaining != shownTime)
        {
            shownTime = remaining;
            ShowTime(remaining);
        }
    }

    private void SetTimes(long begin, long end, long total) =>
        (m_beginTime, endTime, totalTime, shownTime) = (begin, end, total, -1);

    private void Show(bool isScanning, bool isFinished)
    {
        scan?.Active = isScanning;
        finish?.Active = isFinished;
    }

    /// <summary>Shows hours, minutes and seconds. Whole days are dropped.</summary>
    private void ShowTime(long seconds)
    {
        ReadOnlySpan<long> parts = [seconds / 3600 % 24, seconds / 60 % 60, seconds % 60];
        for (var i = 0; i < digits.Length; i++)
        {
            digits[i] = (int)(i % 2 == 0 ? parts[i / 2] / 10 : parts[i / 2] % 10);
        }

        for (var i = 0; i < m_group.Length; i++)
        {
            var digit = i < digits.Length ? digits[i] : 0;
            var column = digit == 0 ? 9 : digit - 1;
            m_group[i]?.Material?.SetTextureOffset(wordId, new Vector2(column * ColumnWidth, 0f));
        }
    }
}
