using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A manager of which a run has one: found or made when it is first asked for, and there until the game ends.
/// One that stands in the layout of a scene ends with it; who may ask outside of that scene takes <see cref="peekInstance"/>.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>, new()
{
    /// <summary>The one instance; it is made when there is none.</summary>
    public static T instance
    {
        get
        {
            if (peekInstance is { } live)
                return live;
            var world = World.Current;
            var found = world.FindActive<T>() ?? world.Create(typeof(T).Name).Add<T>();
            world.State<Registration>().Instance = found;
            ((Singleton<T>)found).Init();
            return found;
        }
    }

    /// <summary>The same without making one, for code that runs while things are being destroyed.</summary>
    public static T? peekInstance =>
        World.Exists && World.Current.State<Registration>().Instance is { } registered && registered.Alive() ? registered : null;

    /// <summary>Puts one in its place that knows nothing yet. What the old one was about to do doesn't happen any more.</summary>
    public static T Renew()
    {
        peekInstance?.Object.Destroy();
        return instance;
    }

    /// <summary>Lets the manager survive the loading of scenes.</summary>
    public void Init() => Object.Lasting = true;

    /// <summary>Removes this object when it isn't the one instance; the next who asks looks for that again.</summary>
    public void Destroy()
    {
        if (peekInstance is not { } registered || registered == this)
            return;
        Object.Destroy();
        World.Current.State<Registration>().Instance = null;
    }

    /// <summary>The template of this manager, for one that has such.</summary>
    public virtual SceneObject? getPrefabInst() => null;

    /// <summary>Registers the first one. A copy that comes with a newly loaded scene removes itself.</summary>
    protected override void OnCreated()
    {
        if (peekInstance is { } registered)
        {
            if (registered != this)
                Object.Destroy();
            return;
        }
        World.State<Registration>().Instance = (T)this;
        Init();
    }

    protected override void OnDestroyed()
    {
        var registration = World.State<Registration>();
        if (registration.Instance == this)
            registration.Instance = null;
    }

    sealed class Registration
    {
        public T? Instance { get; set; }
    }
}
