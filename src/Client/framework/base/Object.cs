namespace Orv;

/// <summary>Root of the framework's classes; its text form is its JSON text.</summary>
public abstract class Object
{
    public override string ToString() => JsonHelper.ToJson(this);
}
