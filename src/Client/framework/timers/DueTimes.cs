namespace Orv;

internal static class DueTimes
{
    /// <summary>
    /// Moves all due entries to the queue, sorted by time and then by insertion. Afterwards, handlers can safely add new
    /// entries to the map.
    /// </summary>
    public static void TakeExpired<T>(this MultiMap<long, T> byTime, long now, Queue<T> expired)
    {
        while (byTime.Count > 0 && byTime.GetKeyAtIndex(0) is var time && time <= now)
        {
            foreach (var value in byTime.GetValueAtIndex(0))
            {
                expired.Enqueue(value);
            }

            byTime.Remove(time);
        }
    }
}
