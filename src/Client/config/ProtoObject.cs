namespace Orv;

/// <summary>Base class of objects decoded from Protocol Buffers data, with a callback after decoding.</summary>
public abstract class ProtoObject : Object, ISupportInitialize
{
    public virtual void BeginInit()
    {
    }

    /// <summary>Called once after all members have been decoded.</summary>
    public virtual void EndInit()
    {
    }

    /// <summary>Called at the end of <see cref="EndInit"/>. Override it to build additional lookup tables.</summary>
    public virtual void AfterEndInit()
    {
    }

    /// <summary>Creates a deep copy by encoding and decoding. <see cref="EndInit"/> also runs for the copy.</summary>
    public object Clone()
    {
        var bytes = ProtobufHelper.ToBytes(this);
        return ProtobufHelper.FromBytes(GetType(), bytes, 0, bytes.Length)!;
    }
}
