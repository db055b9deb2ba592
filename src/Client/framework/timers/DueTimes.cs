namespace Orv;

internal static class DueTimes
{
    /// <summary>
    /// Moves all that is due by now to the queue, the earliest first, equal times in the order they were added. What
    /// runs from the queue may then add to the map.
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
