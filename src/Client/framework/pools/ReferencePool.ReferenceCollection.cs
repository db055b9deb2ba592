namespace Orv;

public static partial class ReferencePool
{
    /// <summary>The records of one class. The lock guards the idle ones.</summary>
    private sealed class ReferenceCollection(Type type)
    {
        private readonly Queue<IReference> m_References = new();
        private int m_UsingReferenceCount;
        private int m_AcquireReferenceCount;
        private int m_ReleaseReferenceCount;
        private int m_AddReferenceCount;
        private int m_RemoveReferenceCount;

        public ReferencePoolInfo Info => new(
            type,
            m_References.Count,
            m_UsingReferenceCount,
            m_AcquireReferenceCount,
            m_ReleaseReferenceCount,
            m_AddReferenceCount,
            m_RemoveReferenceCount);

        public IReference Acquire()
        {
            Interlocked.Increment(ref m_UsingReferenceCount);
            Interlocked.Increment(ref m_AcquireReferenceCount);
            lock (m_References)
            {
                if (m_References.TryDequeue(out var idle))
                {
                    return idle;
                }

                m_AddReferenceCount++;
            }

            return Make();
        }

        public void Release(IReference reference)
        {
            reference.Clear();
            lock (m_References)
            {
                if (EnableStrictCheck && m_References.Contains(reference))
                {
                    Log.Error("The reference has been released.");
                }
                else
                {
                    m_References.Enqueue(reference);
                }
            }

            Interlocked.Increment(ref m_ReleaseReferenceCount);
            Interlocked.Decrement(ref m_UsingReferenceCount);
        }

        public void Add(int count)
        {
            lock (m_References)
            {
                m_AddReferenceCount += count;
                for (var i = 0; i < count; i++)
                {
                    m_References.Enqueue(Make());
                }
            }
        }

        public void Remove(int count)
        {
            lock (m_References)
            {
                count = Math.Min(count, m_References.Count);
                m_RemoveReferenceCount += count;
                for (var i = 0; i < count; i++)
                {
                    m_References.Dequeue();
                }
            }
        }

        private IReference Make() => (IReference)Activator.CreateInstance(type)!;
    }
}
