namespace Orv;

/// <summary>Whatever travels over a session.</summary>
public interface IMessage;
