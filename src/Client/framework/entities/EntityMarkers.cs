namespace Orv;

/// <summary>
/// Marks an entity class that has awake systems, which run at its creation. Which of them run depends only on the arguments.
/// </summary>
public interface IAwake;

/// <inheritdoc cref="IAwake"/>
public interface IAwake<A>;

/// <inheritdoc cref="IAwake"/>
public interface IAwake<A, B>;

/// <inheritdoc cref="IAwake"/>
public interface IAwake<A, B, C>;

/// <inheritdoc cref="IAwake"/>
public interface IAwake<A, B, C, D>;

/// <summary>Marks an entity class whose update systems run once per frame.</summary>
public interface IUpdate;

/// <summary>Marks an entity class whose fixed update systems run once per logic step.</summary>
public interface IFixedUpdate;

/// <summary>Marks an entity class whose late update systems run once per frame, after the updates.</summary>
public interface ILateUpdate;

/// <summary>Marks an entity class whose destroy systems run when an entity is disposed.</summary>
public interface IDestroy;

/// <summary>
/// Marks an entity class whose load systems run when the code is reloaded; see <see cref="EventSystem.Load"/>.
/// </summary>
public interface ILoad;

/// <summary>Marks an entity class whose deserialise systems run when an entity is loaded from storage.</summary>
public interface IDeserialize;

/// <summary>Marks an entity class whose add-component systems run when a component is added to an entity.</summary>
public interface IAddComponent;

/// <summary>Marks an entity class whose get-component systems run when a component is requested.</summary>
public interface IGetComponent;

/// <summary>Marks an entity class that is saved with its parent, and attached again when the parent is loaded.</summary>
public interface ISerializeToEntity;

/// <summary>Marks a component class that is transferred with its unit to another process.</summary>
public interface ITransfer;
