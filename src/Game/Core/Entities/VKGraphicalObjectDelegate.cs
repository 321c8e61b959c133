namespace Vorniks;

/// <summary>An entity whose rules wait for the animations of its view.</summary>
public interface VKGraphicalObjectDelegate
{
    void CompletedAnimation(string animationName);
    void EventTriggered(string eventName);
}
