namespace Orv;

/// <summary>Root class of the framework. Its string representation is JSON.</summary>
public abstract class Object
{
    public override string ToString() => JsonHelper.ToJson(this);
}
