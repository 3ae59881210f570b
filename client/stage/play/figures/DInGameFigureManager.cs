/*
 * Fixes the figure type to IInGameFigure, so that subclasses choose only their result type.
 */
namespace VornaFigure;

public abstract class DInGameFigureManager<MESSAGE>(DFigurePublisher<IInGameFigure> publisher)
    : DFigureManager<IInGameFigure, MESSAGE>(publisher);
