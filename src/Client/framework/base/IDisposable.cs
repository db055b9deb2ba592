namespace Orv;

/// <summary>The framework's own name for <see cref="System.IDisposable"/>. Derives from it, so "using" works.</summary>
public interface IDisposable : System.IDisposable;
