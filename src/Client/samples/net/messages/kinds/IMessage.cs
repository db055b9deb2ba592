namespace Orv;

/// <summary>Base interface of all messages of a session.</summary>
public interface IMessage;
