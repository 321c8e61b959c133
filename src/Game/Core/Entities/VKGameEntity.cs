namespace Vorniks;

/// <summary>The rules' side of anything in a battle. What is seen of it is its <see cref="GraphicalObject"/>, if it has one.</summary>
public abstract class VKGameEntity
{
    protected VKGraphicalObject? graphicalObject;

    /// <summary>Setting it, even to null, starts the entity anew.</summary>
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

    /// <summary>Called by whoever owns the entity, not by the engine.</summary>
    public virtual void Update(float delta) { }
}
