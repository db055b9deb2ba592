namespace Orv;

internal static class MultiMapExtensions
{
    /// <summary>
    /// Moves all due entries to the queue, sorted by time and then by insertion. Afterwards, handlers can safely add new
    /// entries to the map.
    /// </summary>
    public static void TakeExpired<T>(this MultiMap<long, T> valuesByTime, long now, Queue<T> expired)
    {
        while (valuesByTime.Count > 0 && valuesByTime.GetKeyAtIndex(0) is var time && time <= now)
        {
            foreach (var value in valuesByTime.GetValueAtIndex(0))
            {
                expired.Enqueue(value);
            }

            valuesByTime.Remove(time);
        }
    }
}
