namespace Orv;

/// <summary>
/// Marks what the framework disposes of. It is the platform's interface under the framework's own name, so that
/// "using" works with it too.
/// </summary>
public interface IDisposable : System.IDisposable;
