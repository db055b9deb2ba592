using Orv.Config;

namespace FleetClient;

/// <summary>
/// Shows the subtitles of a film, updated once a second. The first row of a group is the pause before the first subtitle.
/// Ends at the first missing row.
/// </summary>
internal sealed class Subtitles
{
    private readonly TimerWraper timer;
    private readonly TextCus? label;
    private readonly int groupId;
    private int rowIndex = 1;

    /// <summary>End time of the current subtitle and elapsed time, in seconds.</summary>
    private float endTime;
    private float elapsedSeconds;

    public Subtitles(TextCus? label, int groupId)
    {
        (this.label, this.groupId) = (label, groupId);
        timer = TimerWraperPool.Instance.Get(_ => Update());
        timer.StartForeverTimer(false, nameof(Subtitles), 1f);
    }

    public void ReleaseTimer() => TimerWraperPool.Instance.Release(timer);

    private void Update()
    {
        elapsedSeconds += 1f;
        if (elapsedSeconds <= endTime)
        {
            return;
        }

        rowIndex++;
        var row = groupId == 0 ? null : SubtitleCategory.Instance?.GetByKeys(groupId, rowIndex, 0, 0);
        label?.text = row is { type: 1 } ? row.subtitleInfo ?? "" : "";
        if (row is null)
        {
            timer.Stop();
            return;
        }

        endTime += ParseDataUtil.MillisecondToSecond(row.actionTime);
    }
}
