namespace Orv;

/// <summary>Marks an entity class that has awake systems. Which of them run depends only on the arguments.</summary>
public interface IAwake;

/// <inheritdoc cref="IAwake"/>
public interface IAwake<A>;

/// <inheritdoc cref="IAwake"/>
public interface IAwake<A, B>;

/// <inheritdoc cref="IAwake"/>
public interface IAwake<A, B, C>;

/// <inheritdoc cref="IAwake"/>
public interface IAwake<A, B, C, D>;

/// <summary>Update systems run for this class once per frame.</summary>
public interface IUpdate;

/// <summary>Fixed update systems run for this class once per logic step.</summary>
public interface IFixedUpdate;

/// <summary>Late update systems run for this class once per frame, after the updates.</summary>
public interface ILateUpdate;

/// <summary>Destroy systems run for this class when an entity is disposed.</summary>
public interface IDestroy;

/// <summary>Load systems run for this class when the code is reloaded; see <see cref="EventSystem.Load"/>.</summary>
public interface ILoad;

/// <summary>Deserialise systems run for this class when an entity is loaded from storage.</summary>
public interface IDeserialize;

/// <summary>Add-component systems run for this class when a component is added to an entity.</summary>
public interface IAddComponent;

/// <summary>Get-component systems run for this class when a component is requested.</summary>
public interface IGetComponent;

/// <summary>The entity is saved with its parent, and attached again when the parent is loaded.</summary>
public interface ISerializeToEntity;

/// <summary>The component is transferred with its unit to another process.</summary>
public interface ITransfer;
