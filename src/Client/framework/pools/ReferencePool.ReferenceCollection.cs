/*
 * Keeps the unused objects of one type in a queue and counts their use. Acquire takes the oldest
 * object or creates one, Release clears it and puts it back, and Add and Remove change the stock
 * directly. The lock also guards the add and remove counts, while the other counters change
 * through Interlocked outside it.
 */
namespace Orv;

public static partial class ReferencePool
{
    /// <summary>Pool for one type. The lock protects the unused objects.</summary>
    private sealed class ReferenceCollection(Type type)
    {
        private readonly Queue<IReference> references = new();
        private int usingReferenceCount;
        private int acquireReferenceCount;
        private int releaseReferenceCount;
        private int addReferenceCount;
        private int removeReferenceCount;

        public ReferencePoolInfo Info => new(
            type,
            references.Count,
            usingReferenceCount,
            acquireReferenceCount,
            releaseReferenceCount,
            addReferenceCount,
            removeReferenceCount);

        public IReference Acquire()
        {
            Interlocked.Increment(ref usingReferenceCount);
            Interlocked.Increment(ref acquireReferenceCount);
            lock (references)
            {
                if (references.TryDequeue(out var unused))
                {
                    return unused;
                }

                // Objects created on demand count as added too: after Add(2), three calls of
                // Acquire bring this to 3.
                addReferenceCount++;
            }

            return CreateReference();
        }

        public void Release(IReference reference)
        {
            // Must come before queueing, or another thread could acquire the object while it is
            // still being cleared.
            reference.Clear();
            lock (references)
            {
                // An object queued twice would be handed to two callers. Contains scans the whole
                // queue, so the check gets slower as the pool grows.
                if (EnableStrictCheck && references.Contains(reference))
                {
                    Log.Error("The reference has been released.");
                }
                else
                {
                    references.Enqueue(reference);
                }
            }

            Interlocked.Increment(ref releaseReferenceCount);
            Interlocked.Decrement(ref usingReferenceCount);
        }

        public void Add(int count)
        {
            lock (references)
            {
                addReferenceCount += count;
                for (var i = 0; i < count; i++)
                {
                    references.Enqueue(CreateReference());
                }
            }
        }

        public void Remove(int count)
        {
            lock (references)
            {
                // Limits the count to the stock, so that int.MaxValue empties the pool and Dequeue
                // never meets an empty queue.
                count = Math.Min(count, references.Count);
                removeReferenceCount += count;
                for (var i = 0; i < count; i++)
                {
                    references.Dequeue();
                }
            }
        }

        private IReference CreateReference() => (IReference)Activator.CreateInstance(type)!;
    }
}
