namespace VornaFigure;

/// <summary>Sums up the figures (statistics) of a stage, recomputing on every call.</summary>
public abstract class DFigureManager<FIGURE, RESULT>(DFigurePublisher<FIGURE> publisher) where FIGURE : IFigure
{
    public RESULT Get() => Process();
    protected abstract RESULT Process();

    public IEnumerable<T> GetFigures<T>() where T : FIGURE => publisher.Figures.OfType<T>();

    /// <summary>The figure of a kind that occurs at most once per stage; an empty one if it didn't occur.</summary>
    public T GetFigure<T>() where T : FIGURE, new() => GetFigures<T>().FirstOrDefault() ?? new T();
}
