namespace Orv;

/// <summary>Base of what is decoded whole from Protocol Buffers bytes and may finish itself then.</summary>
public abstract class ProtoObject : Object, ISupportInitialize
{
    public virtual void BeginInit()
    {
    }

    /// <summary>Called once by the decoder when all members are read.</summary>
    public virtual void EndInit()
    {
    }

    /// <summary>The last step of <see cref="EndInit"/>, for indexes of one's own.</summary>
    public virtual void AfterEndInit()
    {
    }

    /// <summary>A copy made by encoding and decoding, which is finished like any decoded object.</summary>
    public object Clone()
    {
        var bytes = ProtobufHelper.ToBytes(this);
        return ProtobufHelper.FromBytes(GetType(), bytes, 0, bytes.Length)!;
    }
}
