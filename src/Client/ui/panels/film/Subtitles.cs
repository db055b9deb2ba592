using Orv.Config;

namespace FleetClient;

/// <summary>
/// Shows the subtitles of a film, updated once a second. The first row of a group is the pause before the first subtitle.
/// Ends at the first missing row.
/// </summary>
internal sealed class Subtitles
{
    private readonly TimerWraper timer;
    private readonly TextCus? shown;
    private readonly int group;
    private int order = 1;

    /// <summary>End time of the current subtitle and elapsed time, in seconds.</summary>
    private float end;
    private float now;

    public Subtitles(TextCus? shown, int group)
    {
        (this.shown, this.group) = (shown, group);
        timer = TimerWraperPool.Instance.Get(_ => Update());
        timer.StartForeverTimer(false, nameof(Subtitles), 1f);
    }

    public void End() => TimerWraperPool.Instance.Release(timer);

    private void Update()
    {
        now += 1f;
        if (now <= end)
        {
            return;
        }

        order++;
        var line = group == 0 ? null : SubtitleCategory.Instance?.GetByKeys(group, order, 0, 0);
        shown?.text = line is { type: 1 } ? line.subtitleInfo ?? "" : "";
        if (line is null)
        {
            timer.Stop();
            return;
        }

        end += ParseDataUtil.MillisecondToSecond(line.actionTime);
    }
}
