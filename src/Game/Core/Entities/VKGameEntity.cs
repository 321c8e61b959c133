namespace Vorniks;

/// <summary>
/// Anything that takes part in a battle, as the rules see it. Its view is the <see cref="GraphicalObject"/>, if it has one.
/// </summary>
public abstract class VKGameEntity
{
    protected VKGraphicalObject? graphicalObject;

    /// <summary>Setting the view, even to null, initialises the entity again.</summary>
    public virtual VKGraphicalObject? GraphicalObject
    {
        get => graphicalObject;
        set
        {
            graphicalObject = value;
            value?.SetGameEntity(this);
            InitializeObject();
        }
    }

    public void InitWithGraphicalObject(VKGraphicalObject? view) => GraphicalObject = view;

    public abstract void InitializeObject();

    /// <summary>Called by the entity's owner, not by the engine.</summary>
    public virtual void Update(float delta) { }
}
